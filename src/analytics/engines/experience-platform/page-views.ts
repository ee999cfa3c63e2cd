import type {AnalyticsEventState} from '#/analytics/event-state'
import {getPageInView} from '#/analytics/publication-context'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'

import type {Dimensions} from './dimensions'
import {getEditionOfEvent} from './edition-dimensions'
import {getPageContentType} from './manifest-page'
import {getPageRelatedContextData as describePageAndEdition} from './page-dimensions'
import {getManifestPage, type ReceivedEvent, toText} from './received-event'
import {getReplicaPageContextData as getPageIdAndType} from './replica-page-dimensions'
import {getCardListScreenName, getScreenContentType} from './screen-names'

export interface NamedDimensions {
  name: string
  dimensions: Dimensions
}

const DEFAULT_NAME = 'pathname'

/** Time that the user spent on the previous page. It is sent with the next page view. */
let readingSeconds = 0
/**
 * Dimensions of the printed edition that was displayed most recently. They are added to ad events, which contain no data about
 * the edition.
 */
let replicaEdition: Dimensions = {}

export const getReplicaEdition = () => replicaEdition

export function storeReadingTime(state: AnalyticsEventState) {
  const {timeSpentOnPageMillis = 0} = (getPageInView(state)?.properties ?? {}) as {timeSpentOnPageMillis?: number}
  readingSeconds = timeSpentOnPageMillis / 1000
}

/**
 * Returns the reading time and resets it immediately. If it were reset only after sending, a slow request could send it twice or
 * delete the next page's time.
 */
function takeReadingTime(): Dimensions {
  const seconds = readingSeconds
  readingSeconds = 0
  return seconds ? {articleTime: seconds} : {}
}

async function describePage(state: AnalyticsEventState, pageType: 'edition pdf' | 'edition article'): Promise<NamedDimensions> {
  const page = await getManifestPage(state)
  return {
    name: page ? getPageContentType(page) : DEFAULT_NAME,
    dimensions: {
      ...describePageAndEdition(state, page),
      ...getPageIdAndType(state, pageType),
      // True for all pages of an edition, even if they contain no article.
      articleView: true,
    },
  }
}

function describeScreen({event, parameters}: ReceivedEvent): NamedDimensions {
  const contentType = getScreenContentType(event, toText(parameters.screenName))
  return {name: contentType || DEFAULT_NAME, dimensions: {contentType, articleView: false}}
}

const screens = [
  Event.OPENED_HOME,
  Event.OPENED_MORE,
  Event.OPENED_GALLERY,
  Event.OPENED_SETTINGS,
  Event.OPENED_HELP_SETTINGS,
  Event.OPENED_ABOUT_SETTINGS,
  Event.OPENED_CREDITS_SETTINGS,
  Event.OPENED_DISPLAY_SETTINGS,
  Event.OPENED_WEBVIEW_SETTINGS,
  Event.OPENED_FEEDBACK_SETTINGS,
  Event.OPENED_MANAGE_ACCOUNT_SETTINGS,
  Event.OPENED_MANAGE_EDITIONS_SETTINGS,
  Event.OPENED_AUTOMATIC_DOWNLOAD_SETTINGS,
  Event.OPENED_NOTIFICATIONS_SETTINGS,
  Event.OPENED_ARCHIVE,
  Event.OPENED_IN_EDITION_NAVIGATION,
  Event.OPENED_EXTERNAL_WEB_CONTENT,
]

export const pageViews: Partial<Record<Event, (receivedEvent: ReceivedEvent) => NamedDimensions | Promise<NamedDimensions>>> = {
  ...Object.fromEntries(screens.map(event => [event, describeScreen])),
  [Event.SCREEN_VIEW]: ({parameters}) => ({
    name: DEFAULT_NAME,
    dimensions: {contentType: getCardListScreenName(parameters.screenName, parameters.rootScreenName)},
  }),
  [Event.VIEW_PAGE]: async ({state}) => {
    const {name, dimensions} = await describePage(state, 'edition article')
    return {name, dimensions: {...dimensions, ...takeReadingTime()}}
  },
  [Event.VIEW_PAGES_REPLICA]: ({state}) => {
    replicaEdition = getEditionOfEvent(state)
    return describePage(state, 'edition pdf')
  },
  [Event.VIEWED_ARTICLE_ARTICLE_VIEWER]: ({state}) => describePage(state, 'edition article'),
}
