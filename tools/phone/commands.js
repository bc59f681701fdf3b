// What a script can do with the app. A `name` is the whole text or accessibility label of a view, or a pattern that fits it.
// A long list draws only what is near: a script looks for the rest as a user does, by the list's search field.
const textOf = ({ kind, props, children }) => (kind === 'RCTRawText' ? props.text : children.map(textOf).join(''))
const wordsOf = (node) => node.props.accessibilityLabel ?? (node.kind === 'RCTText' ? textOf(node) : undefined)

/** A view for the log: what it is, what it says, and its place on the screen. */
phone.describe = (node) => {
  const place = phone.placeOf(node)
  if (place == null) return 'nothing'
  const { left, top, right, bottom } = phone.frameOf(place)
  return `${node.kind} "${wordsOf(node) ?? ''}" ${Math.round(right - left)}x${Math.round(bottom - top)} at ${Math.round(left)},${Math.round(top)}`
}

const fits = (node, name) => {
  const words = node && wordsOf(node)
  return words != null && (typeof name === 'string' ? words === name : name.test(words))
}
/** The views of that name, from the front to the back. */
const look = (name, kind) =>
  phone
    .places()
    .map(({ node }) => node)
    .filter((node) => (kind == null || node.kind === kind) && fits(node, name) && !phone.isHidden(node))
    .reverse()

const say = (text) => print(`${phone.realTime()} ms: ${text}`)

/** Waits up to half a minute of the phone's time, until nothing is wrong any more. */
async function until(findProblem) {
  let problem
  for (let tries = 0; (problem = findProblem()); tries++) {
    if (tries === 600) {
      phone.printTree()
      throw new Error(`${problem}; ${phone.describeKeyboard()}`)
    }
    await phone.wait(50)
  }
}

/** Of some views, the first that can be seen. */
function seeOne(nodes) {
  let seen = { reason: 'is not on the screen' }
  for (const node of nodes) {
    seen = phone.see(node)
    if (seen.reason == null) break
  }
  return seen
}

/** Waits for a view, and until a check finds no reason against it. */
async function waitFor(name, find, check = (seen) => seen) {
  let found
  await until(() => {
    const seen = seeOne(find())
    found = seen.reason == null ? check(seen) : seen
    return found.reason && `${name} ${found.reason}`
  })
  return found
}

/** Waits until a view can be seen. */
phone.find = async (name, kind) => (await waitFor(name, () => look(name, kind))).node
/** Waits until a view is gone. */
phone.findNone = (name) => until(() => look(name).length > 0 && `${name} is still on the screen`)

async function touch(name, milliseconds, find = () => look(name)) {
  const { target, x, y } = await waitFor(name, find, phone.reach)
  const makeFinger = () => ({ target: target.tag, identifier: 0, pageX: x, pageY: y, locationX: x, locationY: y, timestamp: Date.now() })
  const down = makeFinger()
  phone.send(target, 'topTouchStart', { ...down, touches: [down], changedTouches: [down] })
  await phone.wait(milliseconds)
  const up = makeFinger()
  phone.send(target, 'topTouchEnd', { ...up, touches: [], changedTouches: [up] })
  if (target.kind === 'AndroidTextInput') phone.focus(target)
  await phone.wait(200)
}
phone.press = async (name) => {
  say(`press ${name}`)
  await touch(name, 50)
}
phone.hold = async (name) => {
  say(`hold ${name}`)
  await touch(name, 1000)
}

/**
 * Types a text into a field, in place of what was there: so fast that the app hears of each sign before it can answer the last.
 * Of several fields of that name, `index` says which one, from the top.
 */
phone.type = async (name, text, index) => {
  say(`type into ${name}`)
  const isTyped = () => fits(phone.typedField(), name)
  const findField = () => {
    const fields = look(name, 'AndroidTextInput')
    if (fields.length === 0) return look(name) // what shows in place of a transparent field
    return fields.filter((field, place) => index == null || place === fields.length - 1 - index)
  }
  if (index != null || !isTyped()) await touch(name, 50, findField)
  await until(() => !isTyped() && `no keyboard comes for ${name}`)
  const field = phone.typedField()
  const { mostRecentEventCount = 0 } = field.props
  for (let length = 1; length <= text.length; length++)
    phone.send(field, 'topChange', { target: field.tag, text: text.slice(0, length), eventCount: mostRecentEventCount + length })
  await phone.wait(200)
}

/** Shows a QR code to the camera. */
phone.film = async (data) => {
  say(`film ${data}`)
  const findCamera = () => phone.places().find(({ node }) => node.kind.endsWith('ExpoCamera'))
  await until(() => !findCamera() && 'no camera is open')
  phone.send(findCamera().node, 'topBarcodeScanned', { type: 'qr', data })
  await phone.wait(500)
}

/** Waits for a box of the system, and closes it. */
phone.closeAlert = async (title) => {
  await until(() => phone.alerts[0]?.title !== title && `no box of the system: ${title}`)
  say(`close ${title}`)
  phone.alerts.shift().close()
  await phone.wait(200)
}

/** Drags a slider to its end, in the steps of a screen reader. */
phone.slide = async (name = 'Slide to Confirm') => {
  say(`slide ${name}`)
  const { node: slider } = await waitFor(name, () => look(name, 'RCTView'), phone.reach)
  for (let step = 0; step < 4; step++) {
    phone.send(slider, 'topAccessibilityAction', { actionName: 'increment' })
    await phone.wait(200)
  }
}

/** An open keyboard takes the press for itself. */
phone.pressBack = async () => {
  say('press the back button')
  if (phone.typedField() == null) phone.emit('hardwareBackPress')
  else phone.closeKeyboard()
  await phone.wait(500)
}

/** The road of every new user, from the first screen to the wallet list. */
phone.signUp = async () => {
  await phone.press('Create account')
  await phone.press('Get Started')
  await phone.type('Username', 'alice')
  await phone.press('Next')
  await phone.type('Password', 'Correct horse 1')
  await phone.type('Confirm Password', 'Correct horse 1')
  await phone.press('Next')
  await phone.type('PIN', '1234')
  await phone.press('Next')
  for (const term of [/not by Zelk$/, /lose this device/, /lose my username/, /responsible/, /have read/]) await phone.press(term)
  await phone.press('Confirm')
  await phone.press('View account information')
  await phone.press('Create')
  await phone.press('OK') // the lesson of the first login
}

/** Prints whatever has words on it and is in sight, each under what it stands in. */
phone.printTree = () =>
  phone.places().forEach((place) => {
    if (wordsOf(place.node) == null || phone.isHidden(place.node) || !phone.isInSight(place)) return
    let depth = 1
    for (let around = place.parent; around != null; around = around.parent) if (wordsOf(around.node) != null) depth++
    print(`${'  '.repeat(depth)}${phone.describe(place.node)}`)
  })

/** Starts the app, then the script. */
phone.run = (script) => {
  if (phone.failed) return
  phone.call('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {}, fabric: true })
  const pass = async () => {
    await phone.wait(3000) // promises that failed unheard are reported late
    if (!phone.failed) say('passed')
    phone.stop(phone.failed)
  }
  script().then(pass).catch(phone.report)
  phone.live()
}
