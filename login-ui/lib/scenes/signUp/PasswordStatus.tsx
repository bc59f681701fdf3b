/*
 * Shows the password status of the store as a bordered box: a heading for the overall result, then
 * a line for each rule. It judges nothing itself and only turns the booleans it finds into
 * colours, icons and checked states.
 */
import Feather from '@expo/vector-icons/Feather'
import { View } from 'react-native'

import { IconSignal } from './IconSignal'
import { remToMargin } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface IconProps {
  color: string
  size: number
}
/**
 * The icons are components at module level so that they stay the same from render to render.
 * Created inside PasswordStatus, they would be new types each time, and React would mount them
 * afresh.
 */
const CheckIcon = (props: IconProps) => <Feather aria-hidden name="check-circle" {...props} />
const InfoIcon = (props: IconProps) => <Feather aria-hidden name="info" {...props} />

/** Which of the rules the new password meets. */
export function PasswordStatus({ marginRem }: { marginRem?: SidesInput }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const status = useSelector((state) => state.passwordStatus)
  // Before there is a status there is nothing to show. The return has to stay below the hooks, so
  // that their number doesn't change when a status arrives.
  if (status == null) return null

  // Serves the whole and the single rule alike: while passed is false, the border and title have
  // the warning colour, but a rule already met is drawn in the positive one.
  const colorOf = (isMet: boolean) => (isMet ? theme.positiveText : theme.warningText)
  const color = colorOf(status.passed)
  // A screen reader meets each rule as a disabled checkbox, whose checked state says what the
  // colour shows. Titles are the keys, so they have to differ within the list.
  return (
    <View style={[styles.box, { borderColor: color }, remToMargin(marginRem, 0.5, theme.rem)]}>
      <View style={styles.heading}>
        <IconSignal disabledIcon={InfoIcon} enabled={status.passed} enabledIcon={CheckIcon} />
        <ZelkText style={[styles.title, { color }]}>{strings.password_requirements}</ZelkText>
      </View>
      {status.list.map(({ title, value }) => (
        <View key={title} accessible aria-checked={value} aria-disabled aria-label={title} role="checkbox">
          <ZelkText style={[styles.rule, { color: colorOf(value) }]}>{`• ${title}`}</ZelkText>
        </View>
      ))}
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, rem, thinLineWidth }) => ({
  box: { borderRadius: rem(0.25), borderWidth: thinLineWidth, padding: rem(0.75) },
  heading: { alignItems: 'center', flexDirection: 'row', marginBottom: rem(0.25) },
  title: { flexShrink: 1, fontFamily: fontFaceBold, fontSize: rem(0.875), marginLeft: rem(0.5) },
  rule: { fontSize: rem(0.75), marginTop: rem(0.25) },
}))
