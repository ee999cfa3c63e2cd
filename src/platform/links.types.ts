import type {Unsubscribe} from './subscription'

export type Links = {
  /** Returns the link that started the app, or null. */
  getInitialUrl: () => Promise<string | null>
  onUrl: (listener: (url: string) => void) => Unsubscribe
  canOpen: (url: string) => Promise<boolean>
  open: (url: string) => Promise<void>
  /** Opens the system's settings of this app. Returns false on platforms where only the user can open them. */
  openSettings: () => Promise<boolean>
}
