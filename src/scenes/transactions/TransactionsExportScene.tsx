import AntDesign from '@expo/vector-icons/AntDesign'
import { useState } from 'react'
import { Platform } from 'react-native'

import { exportTransactions } from '../../actions/transactions/exportTransactions'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsLabelRow } from '../../components/themed/SettingsLabelRow'
import { SettingsRadioRow } from '../../components/themed/SettingsRadioRow'
import { SettingsRow } from '../../components/themed/SettingsRow'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { DateModal } from '../../components/transactions/DateModal'
import { formatDate } from '../../helpers/dateFormat'
import { strings } from '../../locales/strings'
import type { TRANSACTIONS_EXPORT } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'

const canChooseBoth = Platform.OS === 'ios'

const startOfMonth = (monthsAgo: number) => {
  const now = new Date()
  return new Date(now.getFullYear(), now.getMonth() - monthsAgo, 1)
}
const getLastMonth = () => ({ startDate: startOfMonth(1), endDate: startOfMonth(0) })

const pickDate = (initialValue: Date, label: string) =>
  OverlayHost.show<Date>((bridge) => <DateModal bridge={bridge} initialValue={initialValue} label={label} />)

export function TransactionsExportScene({ route }: SceneProps<typeof TRANSACTIONS_EXPORT>) {
  const { sourceWallet, currencyCode } = route.params
  const dispatch = useDispatch()
  const { icon, rem } = useTheme()
  const [range, setRange] = useState(getLastMonth)
  const [formats, setFormats] = useState({ isExportCsv: true, isExportQbo: false })
  const { isExportCsv, isExportQbo } = formats
  const { startDate, endDate } = range

  const handleStart = async () => {
    const picked = await pickDate(startDate, strings.string_start)
    setRange((current) => ({ ...current, startDate: picked }))
  }
  const handleEnd = async () => {
    const picked = await pickDate(endDate, strings.string_end)
    if (picked.getTime() === endDate.getTime()) return
    // whoever picks a day means all of it
    picked.setHours(23, 59, 59, 999)
    setRange((current) => ({ ...current, endDate: picked }))
  }

  const FormatRow = canChooseBoth ? SettingsSwitchRow : SettingsRadioRow
  const other = { isExportCsv: !isExportCsv, isExportQbo: !isExportQbo }
  const look = { color: icon, size: rem(1.25) }
  return (
    <SceneWrapper scroll>
      <SettingsRow label={`${sourceWallet.name || strings.string_no_wallet_name} (${currencyCode})`} />
      <SettingsHeaderRow icon={<AntDesign aria-hidden name="calendar" {...look} />} label={strings.export_transaction_date_range} />
      <SettingsRow label={strings.export_transaction_this_month} onPress={() => setRange({ startDate: startOfMonth(0), endDate: new Date() })} />
      <SettingsRow label={strings.export_transaction_last_month} onPress={() => setRange(getLastMonth())} />
      <SettingsLabelRow label={strings.string_start} right={formatDate(startDate)} onPress={() => void handleStart()} />
      <SettingsLabelRow label={strings.string_end} right={formatDate(endDate)} onPress={() => void handleEnd()} />
      <SettingsHeaderRow icon={<AntDesign aria-hidden name="export" {...look} />} label={strings.export_transaction_export_type} />
      <FormatRow
        label={strings.export_transaction_quickbooks_qbo}
        value={isExportQbo}
        onPress={() => setFormats(canChooseBoth ? { isExportCsv, isExportQbo: !isExportQbo } : other)}
      />
      <FormatRow
        label={strings.export_transaction_csv}
        value={isExportCsv}
        onPress={() => setFormats(canChooseBoth ? { isExportCsv: !isExportCsv, isExportQbo } : other)}
      />
      {isExportCsv || isExportQbo ? (
        <MainButton
          label={strings.string_export}
          marginRem={1.5}
          type="secondary"
          onPress={() => dispatch(exportTransactions({ sourceWallet, currencyCode }, { ...range, ...formats }))}
        />
      ) : null}
    </SceneWrapper>
  )
}
