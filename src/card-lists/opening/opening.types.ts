import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'

/** Opens the content that a card links to, with the card's credentials. */
export type OpenLinkedContent = (url?: string, userAgent?: string, authorizationHeader?: string) => Promise<void>

/** If `subCardlist` is missing, the opened screen fetches the lists itself. */
export type OpenSubCardList = (url: string, showBackButton: boolean, name: string, subCardlist?: ExternalCardListsReply) => void
