import type {Unsubscribe} from './subscription'

export type SpeechEvent =
  /** `progress` is emitted for each spoken word, but not by all voices. `start` is the position of the word in the text. */
  {type: 'progress'; start: number} | {type: 'finish'} | {type: 'cancel'}

export type Speech = {
  /** Stops the current text and speaks the new one, even if the phone is in silent mode. */
  speak: (text: string, options: {language: string}) => void
  stop: () => void
  onEvent: (listener: (event: SpeechEvent) => void) => Unsubscribe
}
