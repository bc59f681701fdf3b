// Makes the two sounds that mark the movement of money. Run it by hand after a change, and commit them.
import { Buffer } from 'node:buffer'
import { writeFileSync } from 'node:fs'

import { createMp3Encoder } from 'wasm-media-encoders'

const sampleRate = 44100
const octaveAndFifth = [1, 2, 3]

/** Bell-like notes, one after another: [start in seconds, frequency]. */
function ring(notes, seconds) {
  const samples = new Float32Array(sampleRate * seconds)
  for (const [start, frequency] of notes) {
    for (let i = Math.floor(start * sampleRate); i < samples.length; i++) {
      const time = i / sampleRate - start
      const attack = Math.min(1, time / 0.004)
      for (const [overtone, multiple] of octaveAndFifth.entries()) {
        const fading = Math.exp(-time * (6 + 5 * overtone))
        samples[i] += (0.28 / (1 + 2 * overtone)) * attack * fading * Math.sin(2 * Math.PI * frequency * multiple * time)
      }
    }
  }
  return samples
}

async function write(name, samples) {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate, channels: 1, bitrate: 64 })
  const parts = [encoder.encode([samples]).slice(), encoder.finalize().slice()]
  writeFileSync(`src/assets/sounds/${name}.mp3`, Buffer.concat(parts))
}

await write(
  'audio_received',
  ring(
    [
      [0, 659.3],
      [0.11, 880],
      [0.22, 1318.5],
    ],
    0.9,
  ),
)
await write(
  'audio_sent',
  ring(
    [
      [0, 880],
      [0.1, 587.3],
    ],
    0.6,
  ),
)
