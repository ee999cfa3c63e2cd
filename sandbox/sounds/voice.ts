/*
 * Synthesises a murmur that follows the rhythm of a text. murmur splits the text into sounds and
 * repeats them until the buffer is full. Each sound sets the duration, the pitch and the tuning of
 * two resonances, which turn a train of pulses into a voice. The phase and the resonances keep
 * their state between sounds, so the voice runs on without a break.
 */
import {RATE} from './wav'

/** The two formant frequencies of each vowel. */
const vowels: Record<string, [number, number]> = {
  a: [750, 1250],
  e: [500, 1850],
  i: [320, 2250],
  o: [480, 900],
  u: [340, 800],
  y: [320, 2000],
}

/**
 * Must stay below 1, or the resonances would never die away. The closer it is to 1, the longer
 * they ring.
 */
const SHARPNESS = 0.97

/** A band-pass filter for one formant. */
function createResonance() {
  let last = 0
  let before = 0
  let turn = 0
  return {
    tune: (tone: number) => void (turn = 2 * SHARPNESS * Math.cos((2 * Math.PI * tone) / RATE)),
    sound: (input: number) => {
      const next = input + turn * last - SHARPNESS * SHARPNESS * before
      before = last
      last = next
      return next
    },
  }
}

/** Simulates speech: vowels, syllables, pauses and the falling pitch at the end of a sentence, but no words. */
export function murmur(text: string, seconds: number, pitch = 120) {
  const samples = new Float32Array(Math.round(seconds * RATE))
  // "The sea." becomes "th", "e", " ", "s", "e", "a" and ".". Only an empty text has no match, and
  // it is hummed as "a".
  const sounds = text.toLowerCase().match(/[aeiouy]|[^aeiouy\s.,!?]+|[.!?]|,|\s+/g) ?? ['a']
  const low = createResonance()
  const high = createResonance()
  let at = 0
  let phase = 0
  let sinceStop = 0
  for (let place = 0; at < samples.length; place++) {
    const sound = sounds[place % sounds.length]!
    const vowel = vowels[sound]
    const length = vowel ? 0.11 : /[.!?]/.test(sound) ? 0.55 : sound === ',' ? 0.25 : 0.045
    sinceStop = /[.!?]/.test(sound) ? 0 : sinceStop + length
    const end = Math.min(samples.length, at + Math.round(length * RATE))
    // At a pitch of 120, the voice sinks from about 150 Hz after a stop to 107 Hz six seconds
    // later, and then stays there.
    const height = pitch * (1.25 - 0.06 * Math.min(6, sinceStop) + 0.06 * Math.sin(place * 1.7))
    const [first, second] = vowel ?? [300, 1100]
    low.tune(first)
    high.tune(second)
    const isHissed = /[sfhcxtkz]/.test(sound)
    const hummed = vowel ? 1 : /[lmnrvwbdg]/.test(sound) ? 0.25 : 0
    for (let start = at; at < end; at++) {
      const swell = Math.sin((Math.PI * (at - start)) / (end - start))
      phase += height / RATE
      const pulse = phase >= 1 ? 1 : 0
      // Keeps the remainder, so that rounding to whole samples doesn't shift the pitch.
      phase %= 1
      // The noise is computed from the position, so the same text gives the same samples each
      // time.
      const hiss = isHissed ? 0.05 * (((at * 7919) % 101) / 50 - 1) : 0
      const hum = pulse * hummed * (vowel ? swell : 1)
      samples[at] = 0.16 * low.sound(hum) + 0.08 * high.sound(hum) + hiss * swell
    }
  }
  return samples
}
