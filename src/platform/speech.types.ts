import type {Unsubscribe} from './subscription'

export type SpeechEvent =
  /** `start`: offset in the text of the word being spoken. Not every voice tells it. */
  {type: 'progress'; start: number} | {type: 'finish'} | {type: 'cancel'}

export type Speech = {
  /** Stops what is being spoken, then speaks. It also sounds while the phone's silent switch is on. */
  speak: (text: string, options: {language: string}) => void
  stop: () => void
  onEvent: (listener: (event: SpeechEvent) => void) => Unsubscribe
}
