import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'

/** Opens what a card links to, with its credentials applied. */
export type OpenLinkedContent = (url?: string, userAgent?: string, authorizationHeader?: string) => Promise<void>

/** Without the prepared lists the screen fetches them itself. */
export type OpenSubCardList = (url: string, showBackButton: boolean, name: string, subCardlist?: ExternalCardListsReply) => void
