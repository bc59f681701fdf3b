// What a user can see and touch.
const overlap = (one, other) => ({
  left: Math.max(one.left, other.left),
  top: Math.max(one.top, other.top),
  right: Math.min(one.right, other.right),
  bottom: Math.min(one.bottom, other.bottom),
})
const isEmpty = ({ left, top, right, bottom }) => right - left < 1 || bottom - top < 1

/** Nothing of what stands in such a view shows, or takes a touch, outside of it. */
const isWindow = (node) => phone.isList(node) || ['hidden', 'scroll'].includes(node.props.overflow)

/** The part of a view that shows, between the system's bars. */
function findVisible(place) {
  const cut = (frame, { node, width, height }) => (isWindow(node) ? overlap(frame, { left: 0, top: 0, right: width, bottom: height }) : frame)
  const { width, height, insets } = phone.screen
  return overlap(phone.frameOf(place, cut), { left: 0, top: insets.top, right: width, bottom: height - insets.bottom })
}

phone.isInSight = (place) => !isEmpty(findVisible(place))

/** Scrolls a view into the middle of the lists that it stands in. */
function scrollTo(place) {
  for (let list = place.parent; list != null; list = list.parent) {
    if (!phone.isList(list.node)) continue
    const [inner, outer] = [phone.frameOf(place), phone.frameOf(list)]
    const [x, y] = phone.scrollOf(list)
    phone.scrollTo(list.node, x + inner.left - outer.left, y + (inner.top + inner.bottom - outer.top - outer.bottom) / 2)
  }
}

/** Finds the part of a view that shows, if need be by scrolling to it, or the reason why none does. */
phone.see = (node) => {
  const place = phone.placeOf(node)
  if (isEmpty(phone.frameOf(place))) return { reason: `has no area: ${phone.describe(node)}` }
  if (!phone.isInSight(place)) scrollTo(place)
  return phone.isInSight(place) ? { node, visible: findVisible(place) } : { reason: `is out of sight: ${phone.describe(node)}` }
}

/** The view that a finger meets at a point of its parent, found as by React Native's TouchTargetHelper on Android. */
function findTarget(node, parentX, parentY) {
  const place = phone.placeOf(node)
  const { activityState, pointerEvents = 'auto' } = node.props
  if (place == null || activityState === 0 || pointerEvents === 'none') return undefined
  const motion = phone.motionOf(place)
  const [x, y] = [(parentX - motion.x) / motion.scaleX, (parentY - motion.y) / motion.scaleY]
  const isInside = x >= 0 && x < place.width && y >= 0 && y < place.height
  if (pointerEvents !== 'box-only' && (isInside || !isWindow(node))) {
    const fromTheFront = [...node.children].reverse().sort((one, other) => (other.props.zIndex ?? 0) - (one.props.zIndex ?? 0))
    for (const child of fromTheFront) {
      const target = findTarget(child, x, y)
      if (target != null) return target
    }
  }
  return isInside && pointerEvents !== 'box-none' ? node : undefined
}

/** A touch is meant for a view if it presses the button around it, or else the view itself. */
function isFor(node, target) {
  const button = phone.findAround(target, ({ kind, props }) => props.onClick || kind === 'AndroidTextInput')
  return button == null ? phone.isWithin(target, node) : phone.isWithin(node, button.node)
}

/** Finds what a finger meets on the part of a view that shows, or the reason why it isn't that view. */
phone.reach = ({ node, visible }) => {
  const [x, y] = [(visible.left + visible.right) / 2, (visible.top + visible.bottom) / 2]
  if (y > phone.screen.height - phone.keyboardHeight()) {
    phone.closeKeyboard() // as a user would, before the next try
    return { reason: `is below the keyboard: ${phone.describe(node)}` }
  }
  const [target] = phone.roots().flatMap((root) => findTarget(root, x, y) ?? [])
  if (target == null || !isFor(node, target)) return { reason: `is covered: ${phone.describe(node)} by ${phone.describe(target)}` }
  return { node, target, x, y }
}
