// The keyboard, and the field that it types into.
const fullHeight = 300
let field // has the focus, whether the keyboard is open or not
let holders // the views that hold the field
let isOpen = false

phone.keyboardHeight = () => (isOpen ? fullHeight : 0)
phone.typedField = () => (isOpen ? phone.placeOf(field)?.node : undefined)

phone.describeKeyboard = () => `the keyboard is ${isOpen ? 'open' : 'closed'}, the focus on ${phone.describe(field)}`

function setOpen(open) {
  if (isOpen === open) return
  isOpen = open
  const { width, height, insets } = phone.screen
  const covered = open ? fullHeight : insets.bottom
  phone.emit(open ? 'keyboardDidShow' : 'keyboardDidHide', {
    duration: 0,
    easing: 'keyboard',
    endCoordinates: { screenX: 0, screenY: height - covered, width, height: covered - insets.bottom },
  })
}
phone.closeKeyboard = () => setOpen(false)

/** Whether React Native puts what is inside into the view itself, and not beside it. */
const isHolder = ({ kind, props }) =>
  kind !== 'RCTView' ||
  props.collapsable === false ||
  props.accessible === true ||
  (props.importantForAccessibility ?? 'auto') !== 'auto' ||
  ['none', 'box-only'].includes(props.pointerEvents) ||
  (props.opacity ?? 1) !== 1 ||
  props.transform != null
function listHolders() {
  const tags = []
  for (let { parent } = phone.placeOf(field); parent != null; parent = parent.parent) if (isHolder(parent.node)) tags.push(parent.node.tag)
  return tags.join()
}

function moveFocus(node) {
  if (field != null) phone.send(field, 'topBlur', { target: field.tag })
  field = node
  if (field != null) phone.send(field, 'topFocus', { target: field.tag })
}
phone.blur = (node) => {
  if (node.tag !== field?.tag) return
  moveFocus(undefined)
  setOpen(false)
}
/** The keyboard closes with its field, unless another one has the focus by then. */
phone.followField = () => {
  if (field == null) return
  if (phone.placeOf(field) == null) {
    field = undefined
    return setOpen(false)
  }
  const last = holders
  holders = listHolders()
  if (holders !== last) phone.report({ message: `A view around it has become collapsable or ceased to be, and takes the focus from ${phone.describe(field)}` })
}
phone.focus = (node) => {
  const place = phone.placeOf(node)
  if (place == null) return
  if (place.width === 0 || place.height === 0) return phone.report({ message: `Android gives no focus to a field without an area: ${phone.describe(node)}` })
  if (node.tag !== field?.tag) moveFocus(node)
  holders = listHolders()
  setOpen(true)
}
