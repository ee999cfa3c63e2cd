import type {Unsubscribe} from './subscription'

export type Links = {
  /** The app link that started the application. */
  getInitialUrl: () => Promise<string | null>
  onUrl: (listener: (url: string) => void) => Unsubscribe
  canOpen: (url: string) => Promise<boolean>
  open: (url: string) => Promise<void>
  /** The system's settings of this application; false where nobody but the person can open them. */
  openSettings: () => Promise<boolean>
}
