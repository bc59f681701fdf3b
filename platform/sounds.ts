import { createAudioPlayer, setAudioModeAsync } from 'expo-audio'
import type { AudioPlayer } from 'expo-audio'

import type { PlaySound } from './sounds.types'

function makeSound(source: number): PlaySound {
  let player: Promise<AudioPlayer> | undefined
  async function load() {
    // heard beside other apps, and silent when the phone is
    await setAudioModeAsync({ interruptionMode: 'mixWithOthers', playsInSilentMode: false })
    return createAudioPlayer(source)
  }
  return async () => {
    player ??= load()
    const loaded = await player
    await loaded.seekTo(0)
    await new Promise<void>((resolve) => {
      const subscription = loaded.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
        if (!didJustFinish) return
        subscription.remove()
        resolve()
      })
      loaded.play()
    })
  }
}

export const playReceiveSound = makeSound(require('../src/assets/sounds/audio_received.mp3'))
export const playSendSound = makeSound(require('../src/assets/sounds/audio_sent.mp3'))
