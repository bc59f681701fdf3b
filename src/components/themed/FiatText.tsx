import { convertNativeToExchange } from '../../helpers/amounts'
import { formatFiatString, getFiatSymbol } from '../../helpers/fiat'
import { useSelector } from '../../state/hooks'
import { convertCurrency } from '../../state/selectors/rates'

interface Props {
  nativeCryptoAmount: string
  cryptoCurrencyCode: string
  cryptoExchangeMultiplier: string
  /** With its "iso:". */
  isoFiatCurrencyCode: string
  autoPrecision?: boolean
  noGrouping?: boolean
  appendFiatCurrencyCode?: boolean
  parenthesisEnclosed?: boolean
}

/** A crypto amount in fiat, as plain text for the text around it. */
export function FiatText(props: Props) {
  const { nativeCryptoAmount, cryptoCurrencyCode, cryptoExchangeMultiplier, isoFiatCurrencyCode } = props
  const { autoPrecision, noGrouping = false, appendFiatCurrencyCode = false, parenthesisEnclosed = false } = props
  const amount = convertNativeToExchange(cryptoExchangeMultiplier)(nativeCryptoAmount)
  const fiatAmount = useSelector((state) => convertCurrency(state, cryptoCurrencyCode, isoFiatCurrencyCode, amount))

  const code = isoFiatCurrencyCode.replace('iso:', '')
  const text = `${getFiatSymbol(isoFiatCurrencyCode)} ${formatFiatString({ fiatAmount, autoPrecision, noGrouping })}${appendFiatCurrencyCode ? ` ${code}` : ''}`
  return parenthesisEnclosed ? `(${text})` : text
}
