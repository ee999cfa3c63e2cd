import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {alert} from '#/core/failures/alert'
import {createSeam} from '#/core/seam'
import {t} from '#/i18n/translate'

export interface ArticleToHear {
  contentId: number
  pageNumber: number
  manifest: AManifest
  metadata?: AMetadata
  /** Only this article, not those that follow it. */
  singleTrackOnly: boolean
}

/** The text of an article as its page tells it. */
export interface ArticleData {
  originalTitle: string
  trackTitle: string
  content: string
}

export interface ArticleInView extends ArticleData {
  /** Tells the analytics what the reader does with the voice that reads it. */
  report: (event: EAnalyticsEvent) => void
}

/** The reader asked to hear an article. */
export const playArticle = createSeam('playArticle', (_article: ArticleToHear): void => {
  alert(t('errors.notSupported.title'))
})

/** Whether pages have to tell the text of their article. */
export const canVoiceOverBeEnabled = createSeam('canVoiceOverBeEnabled', () => false)

/** The text of the article that came on screen, for whoever reads it aloud. */
export const tellArticleData = createSeam('tellArticleData', (_article?: ArticleInView): void => undefined)
