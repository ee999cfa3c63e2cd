import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createExtensionPoint} from '#/core/extension-points'
import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

export interface ArticleToPlay {
  contentId: number
  pageNumber: number
  manifest: AManifest
  metadata?: AMetadata
  /** Play only this article, not the articles after it. */
  singleTrackOnly: boolean
}

/** The text of an article, as sent by its page. */
export interface ArticleData {
  originalTitle: string
  trackTitle: string
  content: string
}

export interface ArticleInView extends ArticleData {
  /** Reports an analytics event about reading this article aloud. */
  report: (event: EAnalyticsEvent) => void
}

/** Starts to read an article aloud. */
export const playArticle = createExtensionPoint('playArticle', (_article: ArticleToPlay): void => {
  alert(t('errors.notSupported.title'))
})

/** Whether articles can be read aloud. If so, pages send the text of their articles. */
export const canVoiceOverBeEnabled = createExtensionPoint('canVoiceOverBeEnabled', () => false)

/** Provides the text of the article on screen for reading it aloud. */
export const provideArticleData = createExtensionPoint('provideArticleData', (_article?: ArticleInView): void => undefined)
