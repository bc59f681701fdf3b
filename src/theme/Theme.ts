import type { ImageSourcePropType } from 'react-native'

/** The look of the app: all colours, fonts, sizes and theme-dependent pictures. */
export interface Theme {
  /** Whole layout units for a number of ordinary text heights. */
  readonly rem: (size: number) => number
  readonly isDark: boolean
  readonly confirmationSliderWidth: number
  readonly confirmationSliderThumbWidth: number

  // Font faces
  readonly fontFaceDefault: string
  readonly fontFaceMedium: string
  readonly fontFaceBold: string
  readonly fontFaceSymbols: string

  // Icons and borders
  readonly defaultBorderColor: string
  readonly icon: string
  readonly iconTappable: string
  readonly iconDeactivated: string
  readonly warningIcon: string
  readonly transactionListIconBackground: string

  // Backgrounds
  readonly backgroundGradientLeft: string
  readonly backgroundGradientRight: string
  readonly modal: string
  readonly tileBackground: string
  readonly fadeDisable: string
  readonly tutorialModalUnderlay: string

  // QR scanner overlay
  readonly cameraOverlayColor: string
  readonly cameraOverlayOpStart: number
  readonly cameraOverlayOpEnd: number

  // Text
  readonly primaryText: string
  readonly secondaryText: string
  readonly warningText: string
  readonly positiveText: string
  readonly negativeText: string
  readonly dangerText: string
  readonly textLink: string
  readonly deactivatedText: string

  // Buttons
  readonly primaryButton: string
  readonly primaryButtonOutline: string
  readonly primaryButtonText: string
  readonly secondaryButton: string
  readonly secondaryButtonOutline: string
  readonly secondaryButtonText: string
  readonly buttonBoxShadow: string
  readonly underlayColor: string
  readonly underlayOpacity: number

  // Cards and dividers
  readonly cardBorder: number
  readonly cardBorderColor: string
  readonly cardBorderRadius: number
  readonly lineDivider: string
  readonly titleLineDivider: string
  readonly thinLineWidth: number
  readonly mediumLineWidth: number

  // Tab bar, row actions and switches
  readonly tabBarBackground: string
  readonly tabBarIcon: string
  readonly tabBarIconHighlighted: string
  readonly sliderTabSend: string
  readonly sliderTabRequest: string
  readonly sliderTabMore: string
  readonly toggleButton: string
  readonly toggleButtonOff: string

  // Confirmation slider
  readonly confirmationSlider: string
  readonly confirmationSliderText: string
  readonly confirmationSliderThumb: string
  readonly confirmationSliderTextDeactivated: string
  readonly confirmationThumbDeactivated: string

  // Settings rows
  readonly settingsRowBackground: string
  readonly settingsRowPressed: string
  readonly settingsRowHeaderBackground: string
  readonly settingsRowSubHeader: string

  // Chosen by the system's appearance, not by the theme
  readonly dateModalTextLight: string
  readonly dateModalTextDark: string
  readonly dateModalBackgroundLight: string
  readonly dateModalBackgroundDark: string
  readonly pickerTextLight: string
  readonly pickerTextDark: string

  // Single uses
  readonly walletProgressIconFill: string
  readonly walletProgressIconFillDone: string
  readonly walletProgressIconBackground: string
  readonly searchListRefreshControlIndicator: string
  readonly clipboardPopupText: string
  readonly qrForegroundColor: string
  readonly qrBackgroundColor: string
  readonly inputAccessoryBackground: string
  readonly inputAccessoryText: string

  // Spare fields
  readonly iconLoadingOverlay: string
  readonly buySellCustomPluginModalIcon: string
  readonly modalCloseIcon: string
  readonly tileBackgroundMuted: string
  readonly walletListBackground: string
  readonly walletListMutedBackground: string
  readonly confirmationSliderArrow: string
  readonly flipInputBorder: string
  readonly modalBlurType?: 'light' | 'dark'

  // Pictures
  readonly settingsChangellyLogo: ImageSourcePropType
  readonly settingsChangenowLogo: ImageSourcePropType
  readonly settingsExolixLogo: ImageSourcePropType
  readonly settingsFoxExchangeLogo: ImageSourcePropType
  readonly settingsGodexLogo: ImageSourcePropType
  readonly settingsSideshiftLogo: ImageSourcePropType
  readonly settingsSwitchainLogo: ImageSourcePropType
  readonly settingsTotleLogo: ImageSourcePropType
  readonly settingsDefaultLogo: ImageSourcePropType
  readonly paymentTypeLogoApplePay: ImageSourcePropType
  readonly paymentTypeLogoAuspost: ImageSourcePropType
  readonly paymentTypeLogoBankgirot: ImageSourcePropType
  readonly paymentTypeLogoBankTransfer: ImageSourcePropType
  readonly paymentTypeLogoCash: ImageSourcePropType
  readonly paymentTypeLogoCreditCard: ImageSourcePropType
  readonly paymentTypeLogoDebitCard: ImageSourcePropType
  readonly paymentTypeLogoFasterPayments: ImageSourcePropType
  readonly paymentTypeLogoGiftCard: ImageSourcePropType
  readonly paymentTypeLogoIdeal: ImageSourcePropType
  readonly paymentTypeLogoInterac: ImageSourcePropType
  readonly paymentTypeLogoNewsagent: ImageSourcePropType
  readonly paymentTypeLogoPayid: ImageSourcePropType
  readonly paymentTypeLogoPoli: ImageSourcePropType
  readonly paymentTypeLogoSofort: ImageSourcePropType
  readonly paymentTypeLogoSwish: ImageSourcePropType
  readonly paymentTypeLogoUpi: ImageSourcePropType
  readonly guiPluginLogoBitaccess: ImageSourcePropType
  readonly guiPluginLogoMoonpay: ImageSourcePropType
  readonly fioAddressLogo: ImageSourcePropType
  readonly walletListSlideTutorialImage: ImageSourcePropType
}
