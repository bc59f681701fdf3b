import type { Splash } from './splash.types'

// It stands in public/index.html.
const element = document.getElementById('splash')
const fade = { opacity: [1, 0] }

export const splash: Splash = {
  async hide({ delay, duration }) {
    // the logo goes first, or it would fade through the one behind it
    const logoDuration = duration / 3
    element?.firstElementChild?.animate(fade, { delay, duration: logoDuration, fill: 'forwards' })
    await element?.animate(fade, { delay: delay + logoDuration, duration: duration - logoDuration, fill: 'forwards' }).finished
    element?.remove()
  },
}
