/**
 * Each id starts with the id of its parent, so that the storage can find a file by its id alone: page 3 of publication 7100 is
 * 710003, the second article on it 71000302, and that article's image 710003021.
 */
export const pageId = (publication: number, page: number) => publication * 100 + page
export const coverPageId = (publication: number) => pageId(publication, 1)
export const contentId = (publication: number, page: number, article: number) => pageId(publication, page) * 100 + article

/** Kinds of files that belong to an article. A file's id ends with the index of its kind. */
const items = [
  '',
  'picture',
  'link',
  'interactive',
  'author',
  'picture2',
  'picture3',
  'picture4',
  'picture5',
  'picture6',
] as const
export type ItemKind = Exclude<(typeof items)[number], ''>

/** Kinds of images of a story, in the order of the gallery. */
export const pictureKinds = items.filter(kind => kind.startsWith('picture')) as ItemKind[]

export const itemId = (content: number, kind: ItemKind) => content * 10 + items.indexOf(kind)

const splitNumber = (id: number, by: number) => [Math.floor(id / by), id % by] as const

export function readPageId(id: number) {
  const [publication, page] = splitNumber(id, 100)
  return {publication, page}
}

export function readContentId(id: number) {
  const [page, article] = splitNumber(id, 100)
  return {...readPageId(page), article}
}

export function readItemId(id: number) {
  const [content, kind] = splitNumber(id, 10)
  return {content, kind: items[kind]}
}
