import type { ComponentType, ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Svg, { Defs, G, LinearGradient, Mask, Path, Rect, Stop, Use } from 'react-native-svg'

import { useTheme } from '../../theme/themeContext'

interface Props {
  height: number
  width: number
  holeSize: number
  holeX: number
  holeY: number
}

// the library's types for browsers leave out the children
const Definitions = Defs as unknown as ComponentType<{ children: ReactNode }>

const radius = 30
const straight = 15

/** Darkens the camera's picture but for a square with marked corners, into which the code belongs. */
export function QrPeephole({ height, width, holeSize, holeX, holeY }: Props) {
  const { cameraOverlayColor, cameraOverlayOpEnd, cameraOverlayOpStart, iconTappable } = useTheme()
  const stop = (offset: number, opacity: number) => <Stop offset={offset} stopColor={cameraOverlayColor} stopOpacity={opacity} />
  const corners = [
    [holeX, holeY],
    [holeX + holeSize, holeY],
    [holeX + holeSize, holeY + holeSize],
    [holeX, holeY + holeSize],
  ]
  const end = radius + straight
  return (
    <Svg height={height} pointerEvents="none" style={[StyleSheet.absoluteFill]} width={width}>
      <Definitions>
        <LinearGradient id="peepholeShade" x1={0} x2={0} y1={0} y2={1}>
          {stop(0, cameraOverlayOpStart)}
          {stop(0.2, cameraOverlayOpEnd)}
          {stop(0.8, cameraOverlayOpEnd)}
          {stop(1, cameraOverlayOpStart)}
        </LinearGradient>
        <Mask id="peephole">
          <Rect fill="white" height={height} width={width} />
          <Rect fill="black" height={holeSize} rx={radius} width={holeSize} x={holeX} y={holeY} />
        </Mask>
        <G id="peepholeCorner">
          <Path d={`M 0 ${end} V ${radius} Q 0 0 ${radius} 0 H ${end}`} fill="none" stroke={iconTappable} strokeLinecap="round" strokeWidth={6} />
        </G>
      </Definitions>
      <Rect fill="url(#peepholeShade)" height={height} mask="url(#peephole)" width={width} />
      {holeSize > 0 ? corners.map(([x, y], i) => <Use key={i} href="#peepholeCorner" transform={`translate(${x} ${y}) rotate(${i * 90})`} />) : null}
    </Svg>
  )
}
