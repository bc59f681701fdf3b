import AntDesign from '@expo/vector-icons/AntDesign'
import { Picker } from '@react-native-picker/picker'
import { useContext, useState } from 'react'
import { Platform, StyleSheet, Text, useColorScheme, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { ContentArea, IconCircle, LadderLayout } from './modalLayout'
import { ModalTitleId } from '../../../ui-kit/overlay/ModalTitleId'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { displayToSeconds, secondsToDisplay, unitNames } from '../../helpers/displayTime'
import type { TimeUnit } from '../../helpers/displayTime'
import { strings } from '../../locales/strings'
import { dayText, THEME } from '../../theme/legacyStyles'
import { useTheme } from '../../theme/themeContext'
import { OverlayModal } from '../themed/OverlayModal'
import { PrimaryButton } from '../themed/PrimaryButton'
import { SecondaryButton } from '../themed/SecondaryButton'

interface Props {
  /** Resolves seconds, 0 for never, or null when nothing changes. */
  bridge: OverlayBridge<number | null>
  autoLogoutTimeInSeconds: number
}

const numbers = Array.from({ length: 59 }, (_, index) => index + 1)
const units = (Object.keys(unitNames) as TimeUnit[]).map((value) => ({ label: unitNames[value], value }))

/** After how long in the background the app logs out. */
export function AutoLogoutModal({ bridge, autoLogoutTimeInSeconds }: Props) {
  const [time, setTime] = useState(() => {
    const stored = secondsToDisplay(autoLogoutTimeInSeconds)
    return stored.value === 0 ? { ...stored, measurement: 'hours' as const } : stored
  })
  const [values] = useState(time.value > 59 ? [...numbers, time.value] : numbers)
  const handleCancel = () => bridge.resolve(null)
  return (
    <OverlayModal bridge={bridge} onCancel={handleCancel}>
      <IconCircle>
        <AntDesign aria-hidden color={THEME.COLORS.SECONDARY} name="clock-circle" size={THEME.rem(2)} />
      </IconCircle>
      <ContentArea>
        <Text nativeID={useContext(ModalTitleId)} role="heading" style={dayText('title')}>
          {strings.dialog_title}
        </Text>
        <View style={styles.row}>
          <LadderLayout horizontal padding={THEME.rem(1)}>
            <TimePicker
              items={[{ label: strings.string_disable, value: 0 }, ...values.map((value) => ({ label: String(value), value }))]}
              label={strings.dialog_title}
              style={styles.half}
              value={time.value}
              onChange={(value) => setTime({ ...time, value })}
            />
            <TimePicker
              items={units}
              label={strings.settings_title_auto_logoff}
              style={styles.half}
              value={time.measurement}
              onChange={(measurement) => setTime({ ...time, measurement })}
            />
          </LadderLayout>
        </View>
        <View style={styles.row}>
          <LadderLayout horizontal padding={THEME.rem(1)}>
            <SecondaryButton style={styles.half} onPress={handleCancel}>
              <SecondaryButton.Text>{strings.string_cancel_cap}</SecondaryButton.Text>
            </SecondaryButton>
            <PrimaryButton style={styles.half} onPress={() => bridge.resolve(displayToSeconds(time))}>
              <PrimaryButton.Text>{strings.string_save}</PrimaryButton.Text>
            </PrimaryButton>
          </LadderLayout>
        </View>
      </ContentArea>
    </OverlayModal>
  )
}

interface PickerProps<Value> {
  items: Array<{ label: string; value: Value }>
  label: string
  style: StyleProp<ViewStyle>
  value: Value
  onChange: (value: Value) => void
}

function TimePicker<Value extends string | number>({ items, label, style, value, onChange }: PickerProps<Value>) {
  const { pickerTextDark, pickerTextLight } = useTheme()
  const isDark = useColorScheme() === 'dark'
  const android = Platform.OS === 'android'
  return (
    <View style={style}>
      <Picker
        aria-label={label}
        selectedValue={value}
        style={[styles.picker, android && { color: pickerTextLight }]}
        onValueChange={(_, index) => onChange(items[index].value)} // browsers give the value as text
      >
        {items.map((item) => (
          <Picker.Item key={item.value} color={android && isDark ? pickerTextDark : pickerTextLight} {...item} />
        ))}
      </Picker>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: { flex: 1 },
  picker: Platform.select({
    web: { ...dayText(), backgroundColor: 'transparent', borderColor: THEME.COLORS.GRAY_3, borderRadius: 5, height: THEME.rem(3) },
    default: {},
  }),
})
