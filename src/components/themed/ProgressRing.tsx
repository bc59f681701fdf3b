import { StyleSheet, View } from 'react-native'

interface Props {
  color: string
  percent: number
  size: number
  thickness: number
  trackColor: string
}

/** Fills clockwise from the top. Lies over its parent. */
export function ProgressRing({ color, percent, size, thickness, trackColor }: Props) {
  const angle = 3.6 * percent
  const isFull = percent === 100
  const ring = { borderRadius: size / 2, borderWidth: thickness, height: size, width: size }
  // each half shows its side of a half-circle that is turned to end where the ring does
  const drawHalf = (side: 'left' | 'right', end: number) => (
    <View style={[styles.half, { [side]: 0, width: size / 2 }]}>
      <View style={[styles.arc, ring, { [side]: 0, borderRightColor: color, borderTopColor: color, transform: [{ rotate: `${end - 135}deg` }] }]} />
    </View>
  )
  return (
    <>
      <View style={[StyleSheet.absoluteFill, ring, { borderColor: isFull ? color : trackColor }]} />
      {isFull ? null : drawHalf('right', Math.min(angle, 180))}
      {isFull || angle <= 180 ? null : drawHalf('left', angle)}
    </>
  )
}

const styles = StyleSheet.create({
  half: { bottom: 0, overflow: 'hidden', position: 'absolute', top: 0 },
  arc: { borderColor: 'transparent', position: 'absolute', top: 0 },
})
