/**
 * Every id tells where it belongs, so that the storage finds a file by its id alone: page 3 of publication 7100 is
 * 710003, the second article on it 71000302, that article's first picture 710003021.
 */
export const pageId = (publication: number, page: number) => publication * 100 + page
export const coverPageId = (publication: number) => pageId(publication, 1)
export const contentId = (publication: number, page: number, article: number) => pageId(publication, page) * 100 + article
export const pictureId = (content: number) => content * 10 + 1

const splitNumber = (id: number, by: number) => [Math.floor(id / by), id % by] as const

export function readPageId(id: number) {
  const [publication, page] = splitNumber(id, 100)
  return {publication, page}
}

export function readContentId(id: number) {
  const [page, article] = splitNumber(id, 100)
  return {...readPageId(page), article}
}

export const readPictureId = (id: number) => readContentId(Math.floor(id / 10))
