// The keyboard, and the field that it types into.
const fullHeight = 300
let field // has the focus, whether the keyboard is open or not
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
phone.forgetLostField = () => {
  if (field == null || phone.placeOf(field) != null) return
  field = undefined
  setOpen(false)
}
phone.focus = (node) => {
  const place = phone.placeOf(node)
  if (place == null) return
  if (place.width === 0 || place.height === 0) return phone.report({ message: `Android gives no focus to a field without an area: ${phone.describe(node)}` })
  if (node.tag !== field?.tag) moveFocus(node)
  setOpen(true)
}
