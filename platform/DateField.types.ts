export interface DateFieldProps {
  value: Date
  /** What the browser calls the field. */
  label: string
  color: string
  fontFamily: string
  isDark: boolean
  onChange: (date: Date) => void
  /** Android's dialog was closed without a choice. */
  onDismiss?: () => void
}
