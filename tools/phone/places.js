// Where every view stands: as Node lays them out (layout.mjs), then moved by scrolling and transforms.
const screen = { width: 360, height: 640, scale: 2, insets: { top: 24, right: 0, bottom: 48, left: 0 } }
phone.screen = screen

const places = new Map() // by tag
const scrolled = new Map()
let isOld = true
let question = ''
let layout

/** Whether a property has a say in where views stand, before they are moved. */
phone.isLayout = (name) => !/color|opacity|transform/i.test(name)

const styles = new WeakMap()
function findStyle(node) {
  const style = { edges: node.props.edges }
  for (const name in node.props) if (phone.isLayout(name) && ['number', 'string'].includes(typeof node.props[name])) style[name] = node.props[name]
  styles.set(node, style)
  return style
}
const describe = (node) => ({
  tag: node.tag,
  kind: node.kind,
  props: styles.get(node) ?? findStyle(node),
  children: node.kind.startsWith('RNSVG') ? [] : node.children.map(describe),
})

function add(node, parent) {
  if (!(node.tag in layout)) return
  const [x, y, width, height] = layout[node.tag]
  const place = { node, parent, x, y, width, height }
  places.set(node.tag, place)
  node.children.forEach((child) => add(child, place))
}

function update() {
  if (!isOld) return
  isOld = false
  const lastQuestion = question
  question = JSON.stringify({ screen, views: phone.roots().map(describe) })
  if (question !== lastQuestion) layout = phone.ask(question)
  places.clear()
  phone.roots().forEach((node) => add(node))
}
phone.forgetPlaces = (node) => {
  isOld = true
  styles.delete(node)
}

/** A view's place within its parent, or nothing once the view is gone. */
phone.placeOf = (node) => {
  update()
  return places.get(node?.tag)
}
/** All places, from the back to the front. */
phone.places = () => {
  update()
  return Array.from(places.values())
}

/** The nearest place of a kind: the view's own or one that it stands in. */
phone.findAround = (node, fits) => {
  let place = phone.placeOf(node)
  while (place != null && !fits(place.node)) place = place.parent
  return place
}
phone.isHidden = (node) => phone.findAround(node, ({ props }) => props.activityState === 0 || props.display === 'none' || props.opacity === 0) != null
phone.isWithin = (node, parent) => phone.findAround(node, ({ tag }) => tag === parent.tag) != null

// --- lists

phone.isList = (node) => node.kind.endsWith('ScrollView')

/** How far a list is scrolled. */
phone.scrollOf = ({ node, width, height }) => {
  const content = phone.isList(node) && phone.placeOf(node.children[0])
  if (!content) return [0, 0]
  const { x, y } = scrolled.get(node.tag) ?? node.props.contentOffset ?? { x: 0, y: 0 }
  return [Math.max(0, Math.min(x, content.width - width)), Math.max(0, Math.min(y, content.height - height))]
}
phone.scrollTo = (node, x, y) => {
  scrolled.set(node.tag, { x, y })
  const place = phone.placeOf(node)
  const content = phone.placeOf(node.children[0])
  if (content == null) return
  const [left, top] = phone.scrollOf(place)
  phone.send(node, 'topScroll', {
    contentOffset: { x: left, y: top },
    contentSize: { width: content.width, height: content.height },
    layoutMeasurement: { width: place.width, height: place.height },
  })
}

// --- places on the screen

/** How a view's points lie in its parent: moved by `x` and `y` once they are scaled. */
phone.motionOf = ({ node, parent, x, y, width, height }) => {
  const motion = { x: 0, y: 0, scaleX: 1, scaleY: 1 }
  for (const { scale = 1, scaleX = scale, scaleY = scale, translateX = 0, translateY = 0 } of node.props.transform ?? []) {
    motion.x += translateX * motion.scaleX
    motion.y += translateY * motion.scaleY
    motion.scaleX *= scaleX
    motion.scaleY *= scaleY
  }
  const [scrollX, scrollY] = parent == null ? [0, 0] : phone.scrollOf(parent)
  motion.x += x - scrollX + (width / 2) * (1 - motion.scaleX)
  motion.y += y - scrollY + (height / 2) * (1 - motion.scaleY)
  return motion
}

/** A view's frame on the screen; `cut` may take something off in each view around it. */
phone.frameOf = (place, cut = (frame) => frame) => {
  let frame = { left: 0, top: 0, right: place.width, bottom: place.height }
  for (let around = place; around != null; around = around.parent) {
    const { x, y, scaleX, scaleY } = phone.motionOf(around)
    const { left, top, right, bottom } = cut(frame, around)
    frame = { left: x + left * scaleX, top: y + top * scaleY, right: x + right * scaleX, bottom: y + bottom * scaleY }
  }
  return frame
}
