interface SignedIn {
  /** Empty while nobody is. */
  email: string
  reference: string
}

/** Where a publisher sends no names, all who share a subscription have one e-mail address: then only the reference tells them apart. */
export const isOtherReader = (before: SignedIn, now: SignedIn) =>
  Boolean(before.email && now.email) &&
  (before.email !== now.email || Boolean(before.reference && now.reference && before.reference !== now.reference))
