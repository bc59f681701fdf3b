import { View } from 'react-native'

interface Props {
  /** How many are filled, from the left. */
  filled: number
  count?: number
  size: number
  ringWidth: number
  ringColor: string
  color?: string
}

/** Tells how much of a PIN has been typed. It spreads over the width of its place. */
export const PinCircles = ({ filled, count = 4, size, ringWidth, ringColor, color = ringColor }: Props) => (
  <View aria-hidden style={{ flexDirection: 'row', justifyContent: 'space-between', pointerEvents: 'none', width: '100%' }}>
    {Array.from({ length: count }, (_, index) => (
      <View
        key={index}
        style={{
          backgroundColor: index < filled ? color : 'transparent',
          borderColor: ringColor,
          borderRadius: size / 2,
          borderWidth: ringWidth,
          height: size,
          width: size,
        }}
      />
    ))}
  </View>
)
