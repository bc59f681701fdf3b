// What a script can do with the app. A `name` is the whole text or accessibility label of a view, or a pattern that fits it.
const textOf = ({ kind, props, children }) => (kind === 'RCTRawText' ? props.text : children.map(textOf).join(''))
const wordsOf = (node) => node.props.accessibilityLabel ?? (node.kind === 'RCTText' ? textOf(node) : undefined)

function look(name, kind) {
  const fits = (words) => words != null && (typeof name === 'string' ? words === name : name.test(words))
  const found = phone.views().filter(({ node }) => fits(wordsOf(node)) && (kind == null || node.kind === kind))
  return found[found.length - 1]?.node // what is drawn last lies on top
}

const say = (text) => print(`${phone.realTime()} ms: ${text}`)

/** Waits up to half a minute of the phone's time. */
async function until(isDone, problem) {
  for (let tries = 0; !isDone(); tries++) {
    if (tries === 600) {
      phone.printTree()
      throw new Error(problem)
    }
    await phone.wait(50)
  }
}

/** Waits for a view. */
phone.find = async (name, kind) => {
  await until(() => look(name, kind) != null, `not on the screen: ${name}`)
  return look(name, kind)
}
/** Waits until a view is gone. */
phone.findNone = (name) => until(() => look(name) == null, `still on the screen: ${name}`)

async function touch(name, milliseconds) {
  const node = await phone.find(name)
  const makeFinger = () => ({ target: node.tag, identifier: 0, pageX: 10, pageY: 10, locationX: 10, locationY: 10, timestamp: Date.now() })
  const down = makeFinger()
  phone.send(node, 'topTouchStart', { ...down, touches: [down], changedTouches: [down] })
  await phone.wait(milliseconds)
  const up = makeFinger()
  phone.send(node, 'topTouchEnd', { ...up, touches: [], changedTouches: [up] })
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

/** Types a text into a field, in place of what was there: so fast that the app hears of each sign before it can answer the last. */
phone.type = async (name, text) => {
  say(`type into ${name}`)
  const field = await phone.find(name, 'AndroidTextInput')
  phone.send(field, 'topFocus', { target: field.tag })
  const { mostRecentEventCount = 0 } = field.props
  for (let length = 1; length <= text.length; length++)
    phone.send(field, 'topChange', { target: field.tag, text: text.slice(0, length), eventCount: mostRecentEventCount + length })
  await phone.wait(200)
}

/** Shows a QR code to the camera. */
phone.film = async (data) => {
  say(`film ${data}`)
  const findCamera = () => phone.views().find(({ node }) => node.kind.endsWith('ExpoCamera'))
  await until(findCamera, 'no camera is open')
  phone.send(findCamera().node, 'topBarcodeScanned', { type: 'qr', data })
  await phone.wait(500)
}

/** Waits for a box of the system, and closes it. */
phone.closeAlert = async (title) => {
  await until(() => phone.alerts[0]?.title === title, `no box of the system: ${title}`)
  say(`close ${title}`)
  phone.alerts.shift().close()
  await phone.wait(200)
}

/** Drags a slider to its end, in the steps of a screen reader. */
phone.slide = async (name = 'Slide to Confirm') => {
  say(`slide ${name}`)
  const slider = await phone.find(name, 'RCTView')
  for (let step = 0; step < 4; step++) {
    phone.send(slider, 'topAccessibilityAction', { actionName: 'increment' })
    await phone.wait(200)
  }
}

phone.pressBack = async () => {
  say('press the back button')
  phone.emit('hardwareBackPress')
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

/** Prints whatever has words on it, each under what it stands in. */
phone.printTree = () =>
  phone.views().forEach(({ node, parents }) => {
    const depth = parents.filter((parent) => wordsOf(parent) != null).length + 1
    if (wordsOf(node) != null) print(`${'  '.repeat(depth)}${node.kind} "${wordsOf(node)}"`)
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
}
