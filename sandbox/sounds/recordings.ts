import {playTune} from './tune'
import {murmur} from './voice'
import {RATE, toWav} from './wav'

const JINGLE = 5

/** Simulates a recording of a text that is read aloud, with music at the beginning and the end. */
function recordTalk(name: string, text: string, seconds: number) {
  const minute = murmur(text, Math.min(seconds, 60), 95 + ((name.length * 17) % 90))
  const talk = Float32Array.from({length: seconds * RATE}, (_, at) => minute[at % minute.length]!)
  for (const start of [0, seconds - JINGLE]) {
    playTune(name, JINGLE).forEach((sample, at) => {
      const place = Math.round(start * RATE) + at
      talk[place] = sample + 0.15 * (talk[place] ?? 0)
    })
  }
  return talk
}

const made = new Map<string, Buffer>()

/** Returns the audio file of an episode or of an article that is read aloud. It is generated at the first request. */
export function record({name, text, seconds}: {name: string; text?: string; seconds: number}) {
  const known = made.get(name) ?? toWav(text ? recordTalk(name, text, seconds) : playTune(name, seconds))
  made.set(name, known)
  return known
}
