import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

const CONTENT_TYPES: Record<string, string> = {Article: 'Article', Gallery: 'Gallery', GalleryDark: 'Gallery'}
const ADVERT_IMAGES = ['advertImage/jpeg', 'advertImage/png']
const ADVERT_JSON = 'advert/json'

export function getPageContentType(page?: ManifestPage) {
  if (page?.pageCategory?.toLowerCase() === 'puzzles') return 'Puzzles'
  return CONTENT_TYPES[page?.card?.cardType ?? ''] ?? 'Other'
}

export const getPageTitle = ({card}: ManifestPage) => (CONTENT_TYPES[card?.cardType ?? ''] && card?.content?.title) || ''

const getContentItems = ({content = []}: ManifestPage) => content.map(({contentItems = []}) => contentItems)

export const hasAdvertImages = (page: ManifestPage) =>
  getContentItems(page)
    .flat()
    .some(({contentItemType}) => ADVERT_IMAGES.includes(contentItemType))

/** Returns the ids of the advertisements or campaigns on a page, separated by semicolons. */
export const getAdvertJsonDataConcat = (page: ManifestPage, key: 'campaignReference' | 'advertReference') =>
  getContentItems(page)
    .flat()
    .filter(({contentItemType}) => contentItemType === ADVERT_JSON)
    .flatMap(({parameters}) => parameters?.[key] || [])
    .join(';')

export const isSponsored = ({card}: ManifestPage) => card?.cardType === 'Article' && Boolean(card.content?.sponsor)
