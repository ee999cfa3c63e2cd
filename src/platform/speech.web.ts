import type {Speech, SpeechEvent} from './speech.types'
import {createEmitter} from './subscription'
import {createTimedSpeech} from './timed-speech'

const events = createEmitter<SpeechEvent>()
/** Used if the browser has no voices. */
const silentSpeech = createTimedSpeech(/* wordMillis */ 300)
silentSpeech.onEvent(events.emit)

let currentUtterance: SpeechSynthesisUtterance | undefined

const reportEnd = (utterance: SpeechSynthesisUtterance, type: 'finish' | 'cancel') => {
  if (currentUtterance !== utterance) return
  currentUtterance = undefined
  events.emit({type})
}

const stop = () => {
  silentSpeech.stop()
  if (!currentUtterance) return
  const stoppedUtterance = currentUtterance
  speechSynthesis.cancel()
  reportEnd(stoppedUtterance, 'cancel')
}

export const speech: Speech = {
  speak: (text, options) => {
    stop()
    const hasVoices = speechSynthesis.getVoices().length > 0
    if (!hasVoices) return silentSpeech.speak(text, options)
    const utterance = new SpeechSynthesisUtterance(text)
    utterance.lang = options.language
    utterance.onboundary = ({name, charIndex}) => name === 'word' && events.emit({type: 'progress', start: charIndex})
    utterance.onend = () => reportEnd(utterance, 'finish')
    utterance.onerror = () => reportEnd(utterance, 'cancel')
    currentUtterance = utterance
    speechSynthesis.speak(utterance)
  },
  stop,
  onEvent: events.subscribe,
}

// Browsers load their voices only after the first call of `getVoices()`.
if ('speechSynthesis' in window) speechSynthesis.getVoices()
