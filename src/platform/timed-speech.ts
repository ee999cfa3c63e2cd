import type {Speech, SpeechEvent} from './speech.types'
import {createEmitter} from './subscription'

/** Simulates speech without sound, word by word, for devices without voices. */
export const createTimedSpeech = (wordMillis: number): Speech => {
  const events = createEmitter<SpeechEvent>()
  let timer: ReturnType<typeof setTimeout> | undefined

  const stop = () => {
    if (timer === undefined) return
    clearTimeout(timer)
    timer = undefined
    events.emit({type: 'cancel'})
  }
  const speak: Speech['speak'] = text => {
    stop()
    const words = text.matchAll(/\S+/g)
    const speakNextWord = () => {
      const result = words.next()
      if (result.done) {
        timer = undefined
        events.emit({type: 'finish'})
      } else {
        timer = setTimeout(speakNextWord, wordMillis)
        events.emit({type: 'progress', start: result.value.index})
      }
    }
    timer = setTimeout(speakNextWord, 0)
  }
  return {speak, stop, onEvent: events.subscribe}
}
