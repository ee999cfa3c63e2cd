import {ECardType} from '#/catalogue/manifest/manifest-words'
import type {ManifestCard} from '#/catalogue/manifest/manifest.types'

const DRAWN_CARDS = [ECardType.ARTICLE, ECardType.GALLERY, ECardType.GALLERY_DARK].map(type => type.toLowerCase())

/** A card that shows the page itself rather than one of its articles. */
export const isThumbnail = (card?: ManifestCard | null) => !DRAWN_CARDS.includes(card?.cardType?.toLowerCase() ?? '')

/** Only thumbnails have a file of their own. */
export const isDownloadableCard = isThumbnail
