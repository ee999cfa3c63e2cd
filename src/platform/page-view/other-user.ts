export interface PageUser {
  /** Empty while nobody is signed in. */
  email: string
  reference: string
  /** In a browser, hosted pages store their data below this id. */
  storageId?: string
}

/** Where a publisher sends no names, all who share a subscription have one e-mail address: then only the reference tells them apart. */
export const isOtherUser = (before: PageUser, now: PageUser) =>
  Boolean(before.email && now.email) &&
  (before.email !== now.email || Boolean(before.reference && now.reference && before.reference !== now.reference))
