import type {Unsubscribe} from './subscription'

export type SpeechEvent =
  /** `start` is the offset of the current word in the text. Some voices don't report it. */
  {type: 'progress'; start: number} | {type: 'finish'} | {type: 'cancel'}

export type Speech = {
  /** Stops the current text and speaks the new one, even if the phone is in silent mode. */
  speak: (text: string, options: {language: string}) => void
  stop: () => void
  onEvent: (listener: (event: SpeechEvent) => void) => Unsubscribe
}
