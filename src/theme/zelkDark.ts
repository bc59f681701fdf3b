import { Platform } from 'react-native'

import { fontFace } from './fontFace'
import type { Theme } from './Theme'
import { deviceWidth, rem } from '../helpers/scaling'

export const zelkDark: Theme = {
  rem,
  isDark: true,
  confirmationSliderWidth: deviceWidth >= 340 ? 295 : deviceWidth - 45,
  confirmationSliderThumbWidth: 55,

  // Font faces
  fontFaceDefault: fontFace('Quicksand-Regular'),
  fontFaceMedium: fontFace('Quicksand-Medium'),
  fontFaceBold: fontFace('Quicksand-Bold'),
  fontFaceSymbols: fontFace(Platform.OS === 'ios' ? 'Quicksand-Regular' : 'SF-UI-Text-Regular'),

  // Icons and borders
  defaultBorderColor: '#FFFFFF',
  icon: '#FFFFFF',
  iconTappable: '#66EDA8',
  iconDeactivated: 'rgba(255, 255, 255, .75)',
  warningIcon: '#F1AA19',
  transactionListIconBackground: '#0C446A',

  // Backgrounds
  backgroundGradientLeft: '#0D2145',
  backgroundGradientRight: '#0C446A',
  modal: '#0D2145',
  tileBackground: 'rgba(255, 255, 255, 0)',
  fadeDisable: '#87939E',
  tutorialModalUnderlay: 'rgba(255, 255, 255, 0)',

  // QR scanner overlay
  cameraOverlayColor: '#000000',
  cameraOverlayOpStart: 0.7,
  cameraOverlayOpEnd: 0.3,

  // Text
  primaryText: '#FFFFFF',
  secondaryText: '#A4C7DF',
  warningText: '#F1AA19',
  positiveText: '#77C513',
  negativeText: '#E85466',
  dangerText: '#E85466',
  textLink: '#66EDA8',
  deactivatedText: '#87939E',

  // Buttons
  primaryButton: '#66EDA8',
  primaryButtonOutline: 'rgba(255, 255, 255, 0)',
  primaryButtonText: '#0E4B75',
  secondaryButton: 'rgba(255, 255, 255, 0)',
  secondaryButtonOutline: '#66EDA8',
  secondaryButtonText: '#66EDA8',
  buttonBoxShadow: '#000000',
  underlayColor: '#FFFFFF',
  underlayOpacity: 0.95,

  // Cards and dividers
  cardBorder: 1,
  cardBorderColor: 'rgba(255, 255, 255, .1)',
  cardBorderRadius: 4,
  lineDivider: 'rgba(255, 255, 255, .1)',
  titleLineDivider: '#A4C7DF',
  thinLineWidth: 1,
  mediumLineWidth: 2,

  // Tab bar, row actions and switches
  tabBarBackground: '#0D2145',
  tabBarIcon: '#FFFFFF',
  tabBarIconHighlighted: '#66EDA8',
  sliderTabSend: '#E85466',
  sliderTabRequest: '#77C513',
  sliderTabMore: '#0073D9',
  toggleButton: '#66EDA8',
  toggleButtonOff: '#87939E',

  // Confirmation slider
  confirmationSlider: 'rgba(255, 255, 255, .05)',
  confirmationSliderText: '#FFFFFF',
  confirmationSliderThumb: '#66EDA8',
  confirmationSliderTextDeactivated: '#87939E',
  confirmationThumbDeactivated: '#87939E',

  // Settings rows
  settingsRowBackground: 'rgba(255, 255, 255, 0)',
  settingsRowPressed: 'rgba(255, 255, 255, 0)',
  settingsRowHeaderBackground: '#0D2145',
  settingsRowSubHeader: 'rgba(255, 255, 255, 0)',

  // Chosen by the system's appearance, not by the theme
  dateModalTextLight: '#0073D9',
  dateModalTextDark: '#FFFFFF',
  dateModalBackgroundLight: '#FFFFFF',
  dateModalBackgroundDark: '#0E4B75',
  pickerTextLight: '#000000',
  pickerTextDark: '#FFFFFF',

  // Single uses
  walletProgressIconFill: '#66EDA8',
  walletProgressIconFillDone: 'rgba(255, 255, 255, 0)',
  walletProgressIconBackground: 'rgba(255, 255, 255, 0)',
  searchListRefreshControlIndicator: 'rgba(255, 255, 255, 0)',
  clipboardPopupText: '#000000',
  qrForegroundColor: '#000000',
  qrBackgroundColor: '#FFFFFF',
  inputAccessoryBackground: '#FFFFFF',
  inputAccessoryText: '#0073D9',

  // Spare fields
  iconLoadingOverlay: 'rgba(255, 255, 255, .75)',
  buySellCustomPluginModalIcon: '#0C446A',
  modalCloseIcon: '#66EDA8',
  tileBackgroundMuted: 'rgba(255, 255, 255, 0)',
  walletListBackground: '#0E4B75',
  walletListMutedBackground: '#2F5E89',
  confirmationSliderArrow: '#0E4B75',
  flipInputBorder: '#A4C7DF',

  // Pictures
  settingsChangellyLogo: require('../assets/exchange/settingsExchangeChangelly.png'),
  settingsChangenowLogo: require('../assets/exchange/settingsExchangeChangenow.png'),
  settingsExolixLogo: require('../assets/exchange/settingsExchangeExolix.png'),
  settingsFoxExchangeLogo: require('../assets/exchange/settingsExchangeFoxExchange.png'),
  settingsGodexLogo: require('../assets/exchange/settingsExchangeGodex.png'),
  settingsSideshiftLogo: require('../assets/exchange/settingsExchangeSideShiftAI.png'),
  settingsSwitchainLogo: require('../assets/exchange/settingsExchangeSwitchain.png'),
  settingsTotleLogo: require('../assets/exchange/settingsExchangeTotle.png'),
  settingsDefaultLogo: require('../assets/exchange/settingsExchangeDefault.png'),
  paymentTypeLogoApplePay: require('../assets/paymentTypes/paymentTypeLogoApplePay.png'),
  paymentTypeLogoAuspost: require('../assets/paymentTypes/paymentTypeLogoAuspost.png'),
  paymentTypeLogoBankgirot: require('../assets/paymentTypes/paymentTypeLogoBankgirot.png'),
  paymentTypeLogoBankTransfer: require('../assets/paymentTypes/paymentTypeLogoBankTransfer.png'),
  paymentTypeLogoCash: require('../assets/paymentTypes/paymentTypeLogoCash.png'),
  paymentTypeLogoCreditCard: require('../assets/paymentTypes/paymentTypeLogoCreditCard.png'),
  paymentTypeLogoDebitCard: require('../assets/paymentTypes/paymentTypeLogoDebitCard.png'),
  paymentTypeLogoFasterPayments: require('../assets/paymentTypes/paymentTypeLogoFasterPayments.png'),
  paymentTypeLogoGiftCard: require('../assets/paymentTypes/paymentTypeLogoGiftCard.png'),
  paymentTypeLogoIdeal: require('../assets/paymentTypes/paymentTypeLogoIdeal.png'),
  paymentTypeLogoInterac: require('../assets/paymentTypes/paymentTypeLogoInterac.png'),
  paymentTypeLogoNewsagent: require('../assets/paymentTypes/paymentTypeLogoNewsagent.png'),
  paymentTypeLogoPayid: require('../assets/paymentTypes/paymentTypeLogoPayid.png'),
  paymentTypeLogoPoli: require('../assets/paymentTypes/paymentTypeLogoPoli.png'),
  paymentTypeLogoSofort: require('../assets/paymentTypes/paymentTypeLogoSofort.png'),
  paymentTypeLogoSwish: require('../assets/paymentTypes/paymentTypeLogoSwish.png'),
  paymentTypeLogoUpi: require('../assets/paymentTypes/paymentTypeLogoUpi.png'),
  guiPluginLogoBitaccess: require('../assets/guiPlugins/guiPluginLogoBitaccess.png'),
  guiPluginLogoMoonpay: require('../assets/guiPlugins/guiPluginLogoMoonpay.png'),
  fioAddressLogo: require('../assets/fio/fio_address_logo_dark.png'),
  walletListSlideTutorialImage: require('../assets/walletList_sliding_dark.gif'),
}
