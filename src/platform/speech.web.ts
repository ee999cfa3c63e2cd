import type {Speech, SpeechEvent} from './speech.types'
import {createEmitter} from './subscription'
import {createTimedSpeech} from './timed-speech'

const events = createEmitter<SpeechEvent>()
const silent = createTimedSpeech(300)
silent.onEvent(events.emit)

let current: SpeechSynthesisUtterance | undefined

const end = (utterance: SpeechSynthesisUtterance, type: 'finish' | 'cancel') => {
  if (current !== utterance) return
  current = undefined
  events.emit({type})
}

const stop = () => {
  silent.stop()
  if (!current) return
  const stopped = current
  speechSynthesis.cancel()
  end(stopped, 'cancel')
}

export const speech: Speech = {
  speak: (text, options) => {
    stop()
    if (!speechSynthesis.getVoices().length) return silent.speak(text, options)
    const utterance = new SpeechSynthesisUtterance(text)
    utterance.lang = options.language
    utterance.onboundary = ({name, charIndex}) => name === 'word' && events.emit({type: 'progress', start: charIndex})
    utterance.onend = () => end(utterance, 'finish')
    utterance.onerror = () => end(utterance, 'cancel')
    current = utterance
    speechSynthesis.speak(utterance)
  },
  stop,
  onEvent: events.subscribe,
}

// Browsers load their voices only after the first call of `getVoices()`.
if ('speechSynthesis' in window) speechSynthesis.getVoices()
