import type {ImageSet} from '#/articles/pictures/image-set'
import {getArticleImages, createPageImages} from '#/articles/pictures/image-set'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestContent} from '#/catalogue/manifest/manifest.types'
import {type AMetadata, getContentMetadata} from '#/catalogue/metadata'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {browserOpener} from '#/core/navigation/browser-opener'
import {selectNow} from '#/downloads/state/select-now'
import {formatDateWithLocale} from '#/i18n/dates'
import {t} from '#/i18n/translate'
import {type ArticleData, playArticle} from '#/reader/web-edition/read-aloud'
import {isValidExternalWebContentMessage} from '#/web-content/bridge/message-checks'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import type {OpenTeaser} from './load-rules'
import {decodePercentageSign, escapeUrl, parseWebViewMessage, readId, type TemplateMessage} from './parse-message'
import {shareFromPage} from './share-from-page'

/** Functions that the screen provides for the web pages it displays. */
export interface PageHost {
  openArticleViewer: (publicationPageId: number) => void
  /** `content` is the article that contains the images, if there is one. */
  openImages: (images: ImageSet, content?: ManifestContent) => void
}

export interface MessageContext {
  id: PublicationIdentifier
  manifest: AManifest
  metadata?: AMetadata
  page: WebViewPublicationPage
  host: PageHost
  openTeaser: OpenTeaser
  isSinglePage: boolean
  /** Passes the message to the page bridge, which also serves the publisher's other web pages. */
  forwardToBridge: () => void
  storeArticleData: (data: ArticleData) => void
}

type Data = Record<string, unknown>

/**
 * Handles a message from a page of an edition. Pages send messages through the app's SDK or directly from their template. Invalid
 * messages are only logged.
 */
export function handlePageMessage(text: string, context: MessageContext) {
  try {
    const message = parseWebViewMessage(text)
    const isSdkMessage = isValidExternalWebContentMessage(message)
    if (isSdkMessage) sdkMessageHandlers[message.type]?.(message.payload as Data, context)
    else handleTemplateMessage(message, context)
  } catch (error) {
    FileLog.warning(`Something went wrong while processing a message from the template: ${(error as Error).message}`)
  }
}

function handleTemplateMessage({messageName = '', data}: TemplateMessage, context: MessageContext) {
  if (!data) return FileLog.warning('Message from the template missing data')
  const handle = templateMessageHandlers[messageName]
  if (handle) return handle(data, context)
  FileLog.info(`Unsupported WebView message: ${messageName}`)
  alert(t('externalWebContent.error.title'))
}

const forwardToBridge = (_: unknown, context: MessageContext) => context.forwardToBridge()

const sdkMessageHandlers: Partial<Record<ExternalWebContentMessage['type'], (payload: Data, context: MessageContext) => void>> = {
  SHOW_CMP_REQUEST: forwardToBridge,
  REFRESH_CMP_REQUEST: forwardToBridge,
  MEDIA_PLAYER_DATA: forwardToBridge,

  GO_TO_PAGE_REQUEST({pageReference, options}, {id, metadata, host}) {
    const target = pageReference ? metadata?.getPageByPageReference(pageReference as string) : undefined
    if (!target) return
    const {analyticsData} = (options ?? {}) as Data
    const parameters = {pageReference, analyticsData, publicationMetadata: selectNow(selectPublication(id))}
    reportEvent(EAnalyticsEvent.RECEIVED_GO_TO_PAGE_REQUEST_MESSAGE, parameters)
    host.openArticleViewer(target.publicationPageId)
  },

  OPEN_IMAGE_VIEWER_REQUEST({images, activeIndex}, {manifest, host}) {
    if (!Array.isArray(images) || !images.length) return
    host.openImages(createPageImages(images, manifest.publicationFolderPath, Number(activeIndex) || 0))
  },
}

const templateMessageHandlers: Partial<Record<string, (data: Data, context: MessageContext) => void>> = {
  openTeaser({PublicationPageId}, {page, ...context}) {
    const target = readId(PublicationPageId)
    if (target) context.openTeaser(target, page.publicationPageId)
  },

  openImageViewer({ContentId}, {page, host}) {
    const content = page.content?.find(({contentId}) => contentId === readId(ContentId))
    if (content) host.openImages(getArticleImages(content.contentItems, page.getContentItemUrl), content)
  },

  openUrl({Url, OpenInExternalBrowser}, {id}) {
    const url = String(Url)
    const parameters = {url, publicationMetadata: selectNow(selectPublication(id))}
    reportEvent(EAnalyticsEvent.CLICKED_EXTERNAL_LINK_ARTICLE_VIEWER, parameters)
    if (OpenInExternalBrowser) void browserOpener.openNativeBrowser(url)
    else void browserOpener.openBrowser(escapeUrl(url))
  },

  nextgenSharing: (data, {id, page}) =>
    void shareFromPage(data, id, page).catch(error => FileLog.error('Error while sharing', {data}, error)),

  articleData({titles, content}, {manifest, storeArticleData}) {
    const title = decodePercentageSign((titles as string[] | undefined)?.[0])
    const pattern = config.dateFormatting.audioPlayerDateFormat
    const publicationDate = formatDateWithLocale(manifest.publicationDateTimezoneAgnostic, pattern) ?? ''
    const trackTitle = title || t('voiceOver.fallbackTitle', {title, publicationDate})
    storeArticleData({originalTitle: title, trackTitle, content: decodePercentageSign(content)})
  },

  playTTS({ContentId}, {id, manifest, metadata, page: {pageNumber}, isSinglePage}) {
    const contentId = readId(ContentId)
    const contentMetaData = getContentMetadata(manifest, metadata, pageNumber, contentId)
    const parameters = {contentId, contentMetaData, publicationMetadata: selectNow(selectPublication(id))}
    reportEvent(EAnalyticsEvent.RECEIVED_PLAY_TTS_MESSAGE, parameters)
    playArticle({contentId, pageNumber, manifest, metadata, singleTrackOnly: isSinglePage})
  },
}
