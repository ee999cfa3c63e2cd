/** The area of an article on a printed page, in 1/100000 of the page's width and height. */
export interface ArticleArea {
  ContentId: number
  StartX: number
  StartY: number
  Width: number
  Height: number
}

/** The areas of the articles on each printed page. */
export interface Coordinates {
  Pages: {PublicationPageId: number; Content: ArticleArea[]}[]
}

type Unchecked<Item> = {[Key in keyof Item]?: unknown} | null | undefined

const FIELDS = ['ContentId', 'StartX', 'StartY', 'Width', 'Height'] as const

const isArea = (area: Unchecked<ArticleArea>): area is ArticleArea => FIELDS.every(field => Number.isFinite(area?.[field]))

function readPage(page: Unchecked<Coordinates['Pages'][number]>): Coordinates['Pages'] {
  if (typeof page?.PublicationPageId !== 'number') return []
  const areas: unknown[] = Array.isArray(page.Content) ? page.Content : []
  return [{PublicationPageId: page.PublicationPageId, Content: (areas as Unchecked<ArticleArea>[]).filter(isArea)}]
}

/** Returns the valid pages and areas of a coordinates file. Returns undefined if the file has pages but none of them is valid. */
export function readCoordinates(file: unknown): Coordinates | undefined {
  const pages = (file as {Pages?: unknown} | undefined | null)?.Pages
  if (!Array.isArray(pages)) return undefined
  const validPages = pages.flatMap(readPage)
  return pages.length > 0 && validPages.length === 0 ? undefined : {Pages: validPages}
}
