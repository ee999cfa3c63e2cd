import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import {getUrlDetails} from '#/core/navigation/link-parts'

/** Ids of an article and its edition. */
export type ArticleIds = {contentPackageId: string; publicationId: string; filters: ArticleFilter}
/** The target of an article link. `externalId` is the article's id in the publisher's own system. */
export type ArticleTarget = ArticleIds | {externalId: string}

/** Accepts only digits, because ids become parts of paths and URLs. */
const parseId = (text?: string | null) => (text && /^\d+$/.test(text) ? text : undefined)

const parsePositiveInteger = (text?: string | null) => {
  const value = Number(text || NaN)
  return Number.isSafeInteger(value) && value > 0 ? value : undefined
}

/** Parses the path `package/publication/content` of an `openArticle` link. Query parameters with these ids override the path. */
export function parseArticleDeeplink(link: string): ArticleTarget | undefined {
  const {path = '', params} = getUrlDetails(link)
  const segments = path.split('/').filter(Boolean)
  const contentPackageId = parseId(params.get('contentPackageId') ?? segments[0])
  const publicationId = parseId(params.get('publicationId') ?? segments[1])
  const contentId = parsePositiveInteger(params.get('contentId') ?? segments[2])
  const publicationPageId = parsePositiveInteger(params.get('publicationPageId'))
  if (contentPackageId && publicationId && (contentId || publicationPageId)) {
    return {contentPackageId, publicationId, filters: {contentId, publicationPageId}}
  }
  const externalId = params.get('externalId')
  return externalId ? {externalId} : undefined
}
