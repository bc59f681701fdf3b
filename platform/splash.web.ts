import type { Splash } from './splash.types'

// It stands in public/index.html.
const element = document.getElementById('splash')

export const splash: Splash = {
  async hide({ delay, duration }) {
    await element?.animate({ opacity: [1, 0] }, { delay, duration, fill: 'forwards' }).finished
    element?.remove()
  },
}
