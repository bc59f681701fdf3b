import type { BackButton } from './backButton.types'

type Handler = Parameters<BackButton['watch']>[0]
let handlers: readonly Handler[] = []
const press = (byKey: boolean) => handlers.toReversed().some((handler) => handler(byKey))

// Each press of the browser's button takes one entry off the history: these are there to be taken, all of them with the same address.
const spareEntries = 8
const placeOf = (state: { back?: number } | null) => state?.back ?? 0
let place = placeOf(history.state)

function addEntries(): void {
  if (handlers.length === 0) return
  while (place < spareEntries) history.pushState({ back: ++place }, '')
}
// browsers pass over entries that a page adds by itself, without a touch of its user
for (const touch of ['pointerup', 'keydown']) window.addEventListener(touch, addEntries, true)

/** The steps that a closed frame leaves in the history would each take a press that does nothing: this passes over all of them. */
let isPassing = false
export function passFrameSteps(): void {
  const { navigation } = window as { navigation?: { back(): void } } // not in every browser
  if (navigation == null || place === 0) return
  isPassing = true
  navigation.back()
}

window.addEventListener('popstate', ({ state }) => {
  if (isPassing) {
    isPassing = false
    place = placeOf(state)
    if (place === 0) addEntries()
    return
  }
  // a link came in behind the "#", with an entry of its own on top of the others
  if (location.hash !== '') return history.replaceState({ back: ++place }, '')
  const before = place
  place = placeOf(state)
  if (place >= before) return
  if (!press(false)) history.go(-place - 1)
  else if (place === 0) addEntries()
})

// Back from another page, Firefox shows this one as it was left, but has lost the message by which React was about to draw: it may never draw again.
window.addEventListener('pageshow', ({ persisted }) => {
  if (persisted && navigator.userAgent.includes('Firefox')) location.reload()
})

let taken = false
function handleKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.isComposing) return
  if (event.type === 'keydown') taken = press(true)
  if (taken) event.stopPropagation()
}
// text fields keep their keys from bubbling, so this listens on the way down
window.addEventListener('keydown', handleKey, true)
window.addEventListener('keyup', handleKey, true)

export const backButton: BackButton = {
  watch(handler) {
    const own: Handler = (byKey) => handler(byKey)
    handlers = [...handlers, own]
    return () => {
      handlers = handlers.filter((other) => other !== own)
    }
  },
}
