import type {PageUser} from './other-user'

/**
 * The web storage (`localStorage` and `sessionStorage`) of the web pages that the app displays. Undefined on phones, where only
 * the pages themselves can clear their storage.
 */
export type WebStorage = {
  /** Sets the current user. Pages that load from now on use the storage with this user's `storageId`. */
  setUser: (user: PageUser) => void
  /** Deletes the data that is stored under the ids of previous users. */
  removeOthers: () => void
  /** Converts data that earlier releases have stored. */
  migrate: (isSignedIn: boolean) => void
}
