import { Fade } from '../../components/themed/Fade'
import { MainButton } from '../../components/themed/MainButton'

interface Props {
  label: string
  visible: boolean
  /** Holds its place in the form while it can't be seen. */
  keepsPlace?: boolean
  onPress: () => unknown
}

/** Leads on, once the scene has what it asks for. */
export const FadingButton = ({ keepsPlace, label, visible, onPress }: Props) => (
  <Fade hidden={keepsPlace} visible={visible}>
    <MainButton alignSelf="center" label={label} marginRem={0.5} type="secondary" onPress={onPress} />
  </Fade>
)
