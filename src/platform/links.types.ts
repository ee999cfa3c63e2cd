import type {Unsubscribe} from './subscription'

export type Links = {
  /** The app link that started the application. */
  getInitialUrl: () => Promise<string | null>
  onUrl: (listener: (url: string) => void) => Unsubscribe
  canOpen: (url: string) => Promise<boolean>
  open: (url: string) => Promise<void>
  /** The system's settings of this application. */
  openSettings: () => Promise<void>
}
