import { Asset } from 'expo-asset'

import type { PlaySound } from './sounds.types'

function makeSound(source: number): PlaySound {
  let audio: HTMLAudioElement | undefined
  return async () => {
    const player = (audio ??= new Audio(Asset.fromModule(source).uri))
    player.currentTime = 0
    const ended = new Promise((resolve) => player.addEventListener('ended', resolve, { once: true }))
    await player.play() // browsers refuse until the user has touched the page
    await ended
  }
}

export const playReceiveSound = makeSound(require('../src/assets/sounds/audio_received.mp3'))
export const playSendSound = makeSound(require('../src/assets/sounds/audio_sent.mp3'))
