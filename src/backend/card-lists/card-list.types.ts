/** The records as the backend composes them. Any field may be absent. */

export interface ExternalCardListsReply {
  /** Shown one under the other. */
  data?: ExternalCardList[]
}

export interface ExternalCardList {
  /** `EExternalCardListType` */
  type?: string
  /** `EAlignmentType` */
  alignment?: string
  superTitle?: string
  title?: string
  subTitle?: string
  description?: string
  headerImage?: {url?: string}
  cards?: ExternalCard[]
}

export interface ExternalCard {
  /** `EExternalCardType` */
  type?: string
  superTitle?: string
  title?: string
  subTitle?: string
  date?: string
  /** Pattern of the card's date line. */
  dateFormat?: string
  preview?: {url?: string}
  backgroundColor?: string
  linkedContent?: ExternalLinkedContent
}

/** What a press on a card opens. */
export interface ExternalLinkedContent {
  /** `EExternalAssetType` */
  type?: string
  url?: string
  publicationId?: Record<'publicationId' | 'contentPackageId' | 'downloadToken', string | number>
  publicationPageId?: number
  contentId?: number
  credentials?: ExternalCardCredential[]
}

export interface ExternalCardCredential {
  /** `EExternalCredentialsType` */
  type?: string
  /** Where the entries themselves are fetched, for the type "credentials". */
  url?: string
  secret?: string
  /** Unix time in seconds. Without it the entry serves once. */
  expiresIn?: number | string
  /** The endpoint that an entry came from; no other site gets to see it. */
  source?: string
}

export interface ExternalCardCredentialsReply {
  credentials?: ExternalCardCredential[]
  /** Marks a refusal. */
  detail?: string
}
