import type {Unsubscribe} from './subscription'

export type Links = {
  /** Returns the link that started the app, or null. */
  getInitialUrl: () => Promise<string | null>
  onUrl: (listener: (url: string) => void) => Unsubscribe
  canOpen: (url: string) => Promise<boolean>
  open: (url: string) => Promise<void>
  /** Opens this app's page in the system settings. Returns false in browsers, where only the user can open them. */
  openSettings: () => Promise<boolean>
}
