/*
 * Synthesises tunes by mixing decaying notes into one buffer. playTune derives the pitches from
 * the name, and pluck adds the waveform that stringOf computes once per pitch and then shares, so
 * nobody may modify it.
 */
import {RATE} from './wav'

const NOTE = 0.3
const scale = [0, 2, 4, 7, 9, 12, 14, 16]

const strings = new Map<number, Float32Array>()

function stringOf(pitch: number) {
  const known = strings.get(pitch)
  if (known) return known
  const wave = (time: number) => Math.sin(2 * Math.PI * pitch * time) + 0.4 * Math.sin(4 * Math.PI * pitch * time)
  // After 1.5 seconds the volume has dropped to exp(-6), about 0.25 %, so the end of the note
  // isn't heard as a cut.
  const made = Float32Array.from({length: 1.5 * RATE}, (_, at) => wave(at / RATE) * Math.exp((-4 * at) / RATE))
  strings.set(pitch, made)
  return made
}

function pluck(samples: Float32Array, start: number, pitch: number, volume: number) {
  const string = stringOf(pitch)
  const end = Math.min(samples.length, start + string.length)
  for (let at = start; at < end; at++) samples[at]! += volume * string[at - start]!
}

/** Generates plucked notes over a slow bass. The name determines the melody. */
export function playTune(name: string, seconds: number) {
  const samples = new Float32Array(Math.round(seconds * RATE))
  // No note starts in the last second, so the tune can fade out.
  for (let place = 0; place * NOTE < seconds - 1; place++) {
    const start = Math.round(place * NOTE * RATE)
    const letter = name.charCodeAt(place % name.length)
    // The melody moves three steps along the scale after every eight notes.
    const step = scale[(letter + (place >> 3) * 3) % scale.length]!
    if (place % 8 !== 7) pluck(samples, start, 262 * 2 ** (step / 12), 0.2)
    if (place % 4 === 0) pluck(samples, start, 131 * 2 ** ((scale[(place >> 2) % 4] ?? 0) / 12), 0.3)
  }
  return samples
}
