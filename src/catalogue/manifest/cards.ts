import {ECardType} from '#/catalogue/manifest/manifest-enums'
import type {ManifestCard} from '#/catalogue/manifest/manifest.types'

const ARTICLE_CARD_TYPES = [ECardType.ARTICLE, ECardType.GALLERY, ECardType.GALLERY_DARK].map(type => type.toLowerCase())

/** Whether the card shows the page itself instead of one of its articles. */
export const isThumbnail = (card?: ManifestCard | null) => !ARTICLE_CARD_TYPES.includes(card?.cardType?.toLowerCase() ?? '')

/** Only thumbnails have a file to download. */
export const isDownloadableCard = isThumbnail
