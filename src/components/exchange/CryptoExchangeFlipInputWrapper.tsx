import { useState } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { convertNativeToDisplay, convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { getDenomFromIsoCode } from '../../helpers/fiat'
import { formatNumber } from '../../helpers/numberFormat'
import { getWalletFiat } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { getExchangeRate } from '../../state/selectors/rates'
import type { GuiCurrencyInfo } from '../../state/types/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ExchangedFlipInput } from '../amounts/ExchangedFlipInput'
import type { ExchangedAmount } from '../amounts/ExchangedFlipInput'
import { Card } from '../themed/Card'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { MainButton } from '../themed/MainButton'
import { SelectableRow } from '../themed/SelectableRow'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  walletId: string | null
  primaryInfo: GuiCurrencyInfo
  /** In native units; the field starts with it, and keeps what is typed from then on. */
  nativeAmount: string
  buttonText: string
  headerText: string
  currencyLogo?: string
  isFocused: boolean
  launchWalletSelector: () => void
  focusMe: () => void
  onAmountChanged: (amount: ExchangedAmount) => void
  onNext: () => void
  children?: ReactNode
}

/** One side of the exchange: a button until a wallet is chosen, then a row, or the amount's field while the side has the focus. */
export function CryptoExchangeFlipInputWrapper(props: Props) {
  const { buttonText, currencyLogo, focusMe, isFocused, launchWalletSelector, primaryInfo, walletId } = props
  const theme = useTheme()
  const wallet = useSelector(({ core }) => (walletId == null ? undefined : core.account.currencyWallets[walletId]))
  if (wallet == null) return <MainButton label={buttonText} marginRem={[0.5, 1]} type="secondary" onPress={launchWalletSelector} />
  if (isFocused) return <AmountSide {...props} wallet={wallet} />
  const { displayCurrencyCode } = primaryInfo
  return (
    <Card paddingRem={[0, 1]}>
      <SelectableRow
        arrowTappable
        icon={<CurrencyIcon currencyCode={displayCurrencyCode} size={theme.rem(1.75)} uri={currencyLogo} />}
        title={`${wallet.name ?? ''}: ${displayCurrencyCode}`}
        onPress={focusMe}
      />
    </Card>
  )
}

function AmountSide({ wallet, ...props }: Props & { wallet: ZelkCurrencyWallet }) {
  const { children, currencyLogo, headerText, launchWalletSelector, nativeAmount, onAmountChanged, onNext, primaryInfo } = props
  const styles = getStyles(useTheme())
  const [errorMessage, setErrorMessage] = useState('')
  const { fiatCurrencyCode, isoFiatCurrencyCode } = getWalletFiat(wallet)
  const { displayCurrencyCode, displayDenomination, exchangeDenomination } = primaryInfo
  const rate = useSelector((state) => getExchangeRate(state, displayCurrencyCode, isoFiatCurrencyCode))
  const [startAmount] = useState(() => (zeroString(nativeAmount) ? '' : convertNativeToExchange(exchangeDenomination.multiplier)(nativeAmount)))
  const fiat = getDenomFromIsoCode(fiatCurrencyCode)
  const nativeBalance = useSelector(() => wallet.balances[displayCurrencyCode] ?? '0')
  const balance = formatNumber(convertNativeToDisplay(displayDenomination.multiplier)(nativeBalance))
  return (
    <>
      {errorMessage === '' ? null : (
        <ZelkText role="alert" style={[styles.line, styles.error]}>
          {errorMessage}
        </ZelkText>
      )}
      <ZelkText style={styles.line}>{`${strings.string_wallet_balance}: ${balance} ${displayDenomination.name}`}</ZelkText>
      <Card>
        <ExchangedFlipInput
          isFiatOnTop
          exchangeSecondaryToPrimaryRatio={rate}
          forceUpdateGuiCounter={0}
          headerCallback={launchWalletSelector}
          headerLogo={currencyLogo}
          headerText={headerText}
          overridePrimaryExchangeAmount={startAmount}
          primaryCurrencyInfo={primaryInfo}
          secondaryCurrencyInfo={{
            displayCurrencyCode: fiatCurrencyCode,
            exchangeCurrencyCode: isoFiatCurrencyCode,
            displayDenomination: fiat,
            exchangeDenomination: fiat,
          }}
          onError={(message = '') => setErrorMessage(message)}
          onExchangeAmountChanged={onAmountChanged}
          onNext={onNext}
        />
        <View style={styles.extra}>{children}</View>
      </Card>
    </>
  )
}

const getStyles = cacheStyles(({ dangerText, rem, secondaryText }) => ({
  line: { color: secondaryText, fontSize: rem(0.75), marginBottom: rem(0.5), marginHorizontal: rem(1) },
  error: { color: dangerText },
  extra: { alignItems: 'center' },
}))
