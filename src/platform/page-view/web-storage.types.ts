import type {PageUser} from './other-user'

/**
 * The web storage (`localStorage` and `sessionStorage`) of hosted pages. Undefined on phones: there only the pages themselves can
 * clear it.
 */
export type WebStorage = {
  /** Pages that load from now on use the storage with this user's `storageId`. */
  follow: (user: PageUser) => void
  /** Deletes what is stored below any other id. */
  removeOthers: () => void
  /** Adopts what earlier releases have stored. */
  migrate: (isSignedIn: boolean) => void
}
