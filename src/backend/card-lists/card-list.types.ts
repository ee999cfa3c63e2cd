/** Card lists as the backend sends them. Any field may be missing. */

export interface ExternalCardListsReply {
  /** From top to bottom. */
  data?: ExternalCardList[]
}

export interface ExternalCardList {
  /** A value of `EExternalCardListType`. */
  type?: string
  /** A value of `EAlignmentType`. */
  alignment?: string
  superTitle?: string
  title?: string
  subTitle?: string
  description?: string
  headerImage?: {url?: string}
  cards?: ExternalCard[]
}

export interface ExternalCard {
  /** A value of `EExternalCardType`. */
  type?: string
  superTitle?: string
  title?: string
  subTitle?: string
  date?: string
  /** Format of the card's date. */
  dateFormat?: string
  preview?: {url?: string}
  backgroundColor?: string
  linkedContent?: ExternalLinkedContent
}

/** What opens when the user taps a card. */
export interface ExternalLinkedContent {
  /** A value of `EExternalAssetType`. */
  type?: string
  url?: string
  publicationId?: Record<'publicationId' | 'contentPackageId' | 'downloadToken', string | number>
  publicationPageId?: number
  contentId?: number
  credentials?: ExternalCardCredential[]
}

export interface ExternalCardCredential {
  /** A value of `EExternalCredentialsType`. */
  type?: string
  /** For the type "credentials": URL from which the actual credentials are fetched. */
  url?: string
  secret?: string
  /** Unix timestamp in seconds. If undefined, the credentials can only be used once. */
  expiresIn?: number | string
  /** URL of the endpoint that provided the credentials. They are only reused for cards with the same endpoint. */
  source?: string
  /** The subscription for which the endpoint provided the credentials. They are only reused for the same subscription. */
  subscriptionId?: number
}

export interface ExternalCardCredentialsReply {
  credentials?: ExternalCardCredential[]
  /** Set if the request was refused. */
  detail?: string
}
