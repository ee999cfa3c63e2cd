import type {Coordinates} from '#/catalogue/coordinates'
import {fetchSuggestedAction} from '#/catalogue/formats/suggested-actions'
import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {AMetadata} from '#/catalogue/metadata'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isInternetAccessible} from '#/core/device/connection-info'
import {ViewerLogger} from '#/core/logging/typed-loggers'
import {t} from '#/i18n/translate'
import {findHeadlines} from '#/reader/edition/headlines'
import type {PageStory, PageTap} from '#/reader/printed-pages/printed-pages.types'
import {usePopup} from '#/ui/popup/popup-context'

import {followLink} from './follow-link'
import {findContentOnCoordinates, hasNoClickableContentAnywhere} from './hit-test'
import {openArticle} from './open-article'

/**
 * Handlers for the articles on a page: `handleTap` opens the tapped article, `openFirstArticle` opens the first one, and
 * `findStories` lists all of them and the links of advertisements, for screen readers and keyboards. If nothing can be opened, a popup
 * explains why.
 */
export function usePageTaps(
  id: PublicationIdentifier,
  manifest: AManifest,
  {coordinates, metadata}: {coordinates?: Coordinates; metadata?: AMetadata},
) {
  const {showPopup} = usePopup()
  const showMessage = (text: string) => showPopup(text, undefined, /* tiny */ true)

  const showArticle = (contentId: number, publicationPageId: number) => {
    const page = manifest.getPageByPublicationPageId(publicationPageId)
    if (!page) return
    try {
      openArticle(manifest, id, contentId, page.pageNumber)
    } catch {
      const {contentPackageId, publicationId} = manifest
      const debugInfo = {contentPackageId, publicationId, contentId, pageNumber: page.pageNumber}
      const message = 'Unable to navigate to existing clicked content'
      ViewerLogger.warn({action: 'UNEXPECTED_ERROR', error: {message}, debugInfo})
      showMessage(t('viewer.popup.noContentForCoordinate'))
    }
  }

  const openContent = (contentId: number, publicationPageId: number) => {
    const {url, suggestedAction} = fetchSuggestedAction(contentId, manifest) ?? {}
    if (url && suggestedAction) {
      if (!isInternetAccessible()) return showMessage(t('errors.noInternet.content'))
      if (followLink({url, suggestedAction}, id, publicationPageId)) return
    }
    showArticle(contentId, publicationPageId)
  }

  const handleTap = ({publicationPageId, x, y}: PageTap) => {
    if (!manifest.coordinatesFilePath || (coordinates && hasNoClickableContentAnywhere(coordinates))) {
      return showMessage(t('viewer.popup.noContentForEdition'))
    }
    if (!coordinates) return showMessage(t('viewer.popup.noCoordinatesYet'))
    const hit = findContentOnCoordinates(publicationPageId, x, y, coordinates)
    if (hit.kind === 'barePage') return showMessage(t('viewer.popup.noCoordinatesOnPage'))
    if (hit.kind === 'miss') return showMessage(t('viewer.popup.noContentForCoordinate'))
    openContent(hit.contentId, publicationPageId)
  }

  const findFirstArticle = (publicationPageId: number) => {
    const page = manifest.getPageByPublicationPageId(publicationPageId)
    const articles = page && getWebViewPublicationPages(manifest, page.pageNumber - 1)
    return articles?.find(({publicationPDFPageId}) => publicationPDFPageId === publicationPageId)
  }
  const openFirstArticle = ({publicationPageIds}: {publicationPageIds: number[]}) => {
    const firstArticle = publicationPageIds.map(findFirstArticle).find(Boolean)
    if (firstArticle) openArticle(manifest, id, firstArticle.publicationPageId, firstArticle.pageNumber)
    else if (publicationPageIds.length) showMessage(t('viewer.popup.noCoordinatesOnPage'))
  }
  /**
   * Lists the articles, and after them the links of advertisements, which are named after their site because they have no title.
   * What continues on the opposite page is listed only once.
   */
  const findStories = (publicationPageIds: number[]): PageStory[] => {
    const stories = new Map<number, PageStory>()
    const pages = publicationPageIds.flatMap(pageId => manifest.getPageByPublicationPageId(pageId) ?? [])
    const addStory = (page: ManifestPage, contentId: number, story: Omit<PageStory, 'open'>) => {
      if (!stories.has(contentId)) stories.set(contentId, {...story, open: () => openContent(contentId, page.publicationPageId)})
    }
    for (const page of pages)
      for (const {contentId, title, isArticle} of findHeadlines(manifest, metadata, page))
        if (isArticle) addStory(page, contentId, {title})
    for (const page of pages)
      for (const {contentId} of page.content ?? []) {
        // Also matches links like "tel:+3221234567".
        const [, site] = /^[\w+.-]+:\/*([^/?#]+)/.exec(fetchSuggestedAction(contentId, manifest)?.url ?? '') ?? []
        if (site) addStory(page, contentId, {title: site, isLink: true})
      }
    return [...stories.values()]
  }
  return {handleTap, openFirstArticle, findStories}
}
