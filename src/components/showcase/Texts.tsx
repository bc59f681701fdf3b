import { FiatText } from '../themed/FiatText'
import { FormattedText } from '../themed/FormattedText'
import { TitleText } from '../themed/TitleText'
import { ZelkText } from '../themed/ZelkText'

const long = 'This text shrinks as far as it may to fit on its line'

export const Texts = () => (
  <>
    <ZelkText>Text</ZelkText>
    <ZelkText>{'Text of\ntwo lines'}</ZelkText>
    <ZelkText>{long}</ZelkText>
    <ZelkText numberOfLines={2}>{`${long}, and where two lines are too few, all of them shrink together`}</ZelkText>
    <ZelkText disableFontScaling>{`Without scaling it is cut: ${long}`}</ZelkText>
    <TitleText>Title</TitleText>
    <FormattedText style={{ color: 'gray' }}>Older text</FormattedText>
    <FormattedText isBold fontSize={18} style={{ color: 'gray' }}>
      Older text, bold
    </FormattedText>
    <ZelkText>
      0.05 BTC{' '}
      <FiatText
        parenthesisEnclosed
        appendFiatCurrencyCode
        cryptoCurrencyCode="BTC"
        cryptoExchangeMultiplier="100000000"
        isoFiatCurrencyCode="iso:USD"
        nativeCryptoAmount="5000000"
      />
    </ZelkText>
  </>
)
