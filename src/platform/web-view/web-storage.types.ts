import type {PageUser} from './other-user'

/**
 * The web storage (`localStorage` and `sessionStorage`) of the web pages that the app displays. Undefined on phones, where only
 * the pages themselves can clear their storage.
 */
export type WebStorage = {
  /**
   * Sets the current user. Pages that load from now on use the storage with this user's `storageId`. Call this with the stored
   * state when the app starts, and after each change.
   */
  setUser: (user: PageUser) => void
  /** Returns the storage ids under which web pages have stored data. */
  findIds: () => Set<string>
  /** Deletes the data that is stored under these ids, except that of the current user. */
  removeOthers: (ids: Set<string>) => void
  /**
   * Whether the storage belongs to a signed-in user. Also true if they have signed in in another window, and this window hasn't
   * read the new state yet.
   */
  belongsToSignedInUser: () => boolean
  /** Converts data that earlier releases have stored. */
  migrate: (isSignedIn: boolean) => void
}
