// Where a phone puts the app's views: found out by Yoga, React Native's own layout engine.
import Yoga from 'yoga-layout'

import { measureText } from './texts.mjs'

const config = Yoga.Config.create()
config.setErrata(Yoga.ERRATA_ALL)

// styles whose value is a word, and Yoga's names for them
const words = {
  alignContent: 'ALIGN',
  alignItems: 'ALIGN',
  alignSelf: 'ALIGN',
  boxSizing: 'BOX_SIZING',
  display: 'DISPLAY',
  flexDirection: 'FLEX_DIRECTION',
  flexWrap: 'WRAP',
  justifyContent: 'JUSTIFY',
  overflow: 'OVERFLOW',
  position: 'POSITION_TYPE',
}
const gaps = { gap: Yoga.GUTTER_ALL, rowGap: Yoga.GUTTER_ROW, columnGap: Yoga.GUTTER_COLUMN }
const numbers = /^(aspectRatio|flex|flexBasis|flexGrow|flexShrink|(min|max)?(width|height))$/i
const offsets = /^(top|bottom|left|right|start|end)$/
const sides = /^(margin|padding|border)(|Top|Bottom|Left|Right|Start|End|Horizontal|Vertical)(Width)?$/

function setStyle(box, name, value) {
  const set = (method, ...parts) => box[`set${method[0].toUpperCase()}${method.slice(1)}`](...parts)
  const [, space, side] = sides.exec(name) ?? []
  if (name in words) set(name === 'position' ? 'positionType' : name, Yoga[`${words[name]}_${value.toUpperCase().replace('-', '_')}`])
  else if (name in gaps) box.setGap(gaps[name], value)
  else if (numbers.test(name)) set(name, value)
  else if (offsets.test(name)) box.setPosition(Yoga[`EDGE_${name.toUpperCase()}`], value)
  else if (space != null) set(space, Yoga[`EDGE_${side.toUpperCase() || 'ALL'}`], value)
}

/** What is as large as its content, or as the system draws it. */
const measures = {
  RCTText: measureText,
  AndroidTextInput: ({ kind, props }, room) =>
    measureText(
      { kind, props, children: [{ kind: 'RCTRawText', props: { text: props.text || props.placeholder || '' } }] },
      props.multiline ? room : undefined,
    ),
  AndroidSwitch: () => ({ width: 47, height: 27 }),
  RNCAndroidDropdownPicker: (node, width) => ({ width, height: 50 }),
}

function build(node, insets) {
  const { kind, props, children } = node
  const box = Yoga.Node.create(config)
  for (const [name, value] of Object.entries(props)) setStyle(box, name, value)
  if (kind === 'RNCSafeAreaView')
    for (const [side, inset] of Object.entries(insets)) {
      if (props.edges?.[side] !== 'off') box.setPadding(Yoga[`EDGE_${side.toUpperCase()}`], inset)
    }
  if (kind in measures)
    box.setMeasureFunc((width, widthMode, height, heightMode) => {
      const own = measures[kind](node, widthMode === Yoga.MEASURE_MODE_UNDEFINED ? undefined : width)
      const fit = (size, room, mode) => [size, room, Math.min(size, room)][mode]
      return { width: fit(own.width, width, widthMode), height: fit(own.height, height, heightMode) }
    })
  else children.forEach((child, index) => box.insertChild(build(child, insets), index))
  return box
}

/** The place of each view within its parent, as [x, y, width, height] by its tag. */
export function layOut({ screen: { width, height, scale, insets }, views }) {
  config.setPointScaleFactor(scale)
  const screen = { tag: 'screen', kind: 'screen', props: { width, height }, children: views }
  const root = build(screen, insets)
  root.calculateLayout(width, height)
  const places = {}
  const read = (node, box) => {
    const { left, top, width, height } = box.getComputedLayout()
    places[node.tag] = [left, top, width, height]
    for (let index = 0; index < box.getChildCount(); index++) read(node.children[index], box.getChild(index))
  }
  read(screen, root)
  root.freeRecursive()
  return places
}
