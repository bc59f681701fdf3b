import { encodeQR } from 'qr'
import Svg, { Path, Rect } from 'react-native-svg'

interface Props {
  data: string
  /** Of each side. */
  size: number
  /** The quiet zone around the code, in its own squares. */
  padding?: number
  backgroundColor?: string
  foregroundColor?: string
}

/** One shape for all dark squares, each run of them in a row as a box. */
function drawCode(data: string, padding: number) {
  const rows = encodeQR(data, 'raw', { border: padding, ecc: 'high' })
  let path = ''
  rows.forEach((row, y) => {
    for (let x = 0; x < row.length; x++) {
      const start = x
      while (row[x]) x++
      if (x > start) path += `M${start} ${y}h${x - start}v1h${start - x}z`
    }
  })
  return { path, squares: rows.length }
}

export function QrCode({ data, size, padding = 1, backgroundColor = 'white', foregroundColor = 'black' }: Props) {
  const { path, squares } = drawCode(data, padding)
  return (
    <Svg accessible aria-label="QR" height={size} role="img" viewBox={`0 0 ${squares} ${squares}`} width={size}>
      <Rect fill={backgroundColor} height={squares} width={squares} />
      <Path d={path} fill={foregroundColor} />
    </Svg>
  )
}
