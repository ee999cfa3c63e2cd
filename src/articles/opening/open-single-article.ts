import {TError} from '#/backend/errors/coded-error'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import {openEdition} from '#/catalogue/open-edition/open-edition'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {publicationAnalyticsEnricher} from '#/catalogue/reading-events/publication-enricher'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

import {findArticlePage} from './find-article'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
}

/** Opens one article by itself. Nothing happens for an edition that isn't on the device; fails for an article that isn't in it. */
export async function openSingleArticleViewer({id, filters}: ArticleOfEdition) {
  const manifest = await openEdition(id.publicationId).manifest
  if (!manifest) return
  const page = findArticlePage(manifest, filters)
  if (!page) throw new TError('E04001')
  const {content, pageNumber, publicationPageId} = page
  const event = EAnalyticsEvent.OPENED_ARTICLE_VIEWER
  const {getFullContentInViewEvent} = publicationAnalyticsEnricher(id)
  reportEvent(getFullContentInViewEvent(event, content?.[0]?.contentId, {pageNumber}, publicationPageId))
  navigate(EAppRouteName.SINGLE_ARTICLE_VIEWER, {
    publicationIdentifier: id,
    pages: [[page]],
    publicationPageId,
    contentId: filters.contentId,
  })
}
