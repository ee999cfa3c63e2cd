export interface PageUser {
  /** Empty while nobody is signed in. */
  email: string
  reference: string
  /** In a browser, hosted pages store their data below this id. */
  storageId?: string
}

/**
 * Some publishers send no names. All users of a subscription then have the same e-mail address, and only the reference differs.
 */
export const isOtherUser = (before: PageUser, now: PageUser) =>
  Boolean(before.email && now.email) &&
  (before.email !== now.email || Boolean(before.reference && now.reference && before.reference !== now.reference))
