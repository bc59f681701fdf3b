import { encodeQR } from 'qr'
import Svg, { Path, Rect } from 'react-native-svg'

interface Props {
  data: string
  /** Of each side. */
  size: number
  /** The free edge, in modules. */
  padding?: number
  backgroundColor?: string
  foregroundColor?: string
}

export function QrCode({ data, size, padding = 1, backgroundColor = 'white', foregroundColor = 'black' }: Props) {
  const rows = encodeQR(data, 'raw', { border: padding, ecc: 'high' })
  const modules = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')))
  return (
    <Svg accessible aria-label="QR" height={size} role="img" viewBox={`0 0 ${rows.length} ${rows.length}`} width={size}>
      <Rect fill={backgroundColor} height={rows.length} width={rows.length} />
      <Path d={modules.join('')} fill={foregroundColor} />
    </Svg>
  )
}
