export interface PageUser {
  /** The user's e-mail address and their id within the subscription. Both are empty while nobody is signed in. */
  email: string
  reference: string
  /**
   * Only set in browsers. Identifies this user's web storage: the keys of all entries start with a prefix that contains this id.
   */
  storageId?: string
}

/** Some publishers use the same e-mail address for all users of a subscription, so this compares the references too. */
export const isOtherUser = (previousUser: PageUser, user: PageUser) =>
  Boolean(previousUser.email && user.email) &&
  (previousUser.email !== user.email ||
    Boolean(previousUser.reference && user.reference && previousUser.reference !== user.reference))
