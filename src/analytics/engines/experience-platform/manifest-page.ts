import type {EditionPage} from '#/analytics/engines/engine-sources'

const CONTENT_TYPES: Record<string, string> = {Article: 'Article', Gallery: 'Gallery', GalleryDark: 'Gallery'}
const ADVERT_IMAGES = ['advertImage/jpeg', 'advertImage/png']
const ADVERT_JSON = 'advert/json'

export function getPageContentType(page?: EditionPage) {
  if (page?.pageCategory?.toLowerCase() === 'puzzles') return 'Puzzles'
  return CONTENT_TYPES[page?.card?.cardType ?? ''] ?? 'Other'
}

export const getPageTitle = ({card}: EditionPage) => (CONTENT_TYPES[card?.cardType ?? ''] && card?.content?.title) || ''

const itemsOf = ({content = []}: EditionPage) => content.map(({contentItems = []}) => contentItems)

export const hasAdvertImages = (page: EditionPage) =>
  itemsOf(page)
    .flat()
    .some(({contentItemType}) => ADVERT_IMAGES.includes(contentItemType))

/** Returns the ids of the advertisements or campaigns on a page, separated by semicolons. */
export const getAdvertJsonDataConcat = (page: EditionPage, key: 'campaignReference' | 'advertReference') =>
  itemsOf(page)
    .flat()
    .filter(({contentItemType}) => contentItemType === ADVERT_JSON)
    .flatMap(({parameters}) => parameters?.[key] || [])
    .join(';')

export const isSponsored = ({card}: EditionPage) => card?.cardType === 'Article' && Boolean(card.content?.sponsor)
