import type {AnalyticsEventState} from '#/analytics/event-state'
import {getPageInView} from '#/analytics/publication-context'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'

import type {Dimensions} from './dimensions'
import {getEditionOfEvent} from './edition-dimensions'
import {getPageContentType} from './manifest-page'
import {getManifestPage, type ReceivedEvent, textOf} from './occurrence'
import {getPageRelatedContextData} from './page-dimensions'
import {getReplicaPageContextData} from './replica-page-dimensions'
import {getCardListScreenName, getScreenContentType} from './screen-names'

export interface Named {
  name: string
  dimensions: Dimensions
}

const NAMELESS = 'pathname'

/** Time that the user spent on the previous page, in seconds. It is sent with the next page view. */
let articleTime = 0
/**
 * Dimensions of the printed edition that was displayed most recently. They are added to ad events, which contain no data about
 * the edition.
 */
let replicaEdition: Dimensions = {}

export const getReplicaEdition = () => replicaEdition

export function keepArticleTime(state: AnalyticsEventState) {
  const {timeSpentOnPageMillis = 0} = (getPageInView(state)?.properties ?? {}) as {timeSpentOnPageMillis?: number}
  articleTime = timeSpentOnPageMillis / 1000
}

/**
 * Returns the reading time and resets it immediately. If it were reset only after sending, a slow request could send it twice or
 * delete the next page's time.
 */
function takeArticleTime(): Dimensions {
  const taken = articleTime
  articleTime = 0
  return taken ? {articleTime: taken} : {}
}

async function describePage(state: AnalyticsEventState, pageType: 'edition pdf' | 'edition article'): Promise<Named> {
  const page = await getManifestPage(state)
  return {
    name: page ? getPageContentType(page) : NAMELESS,
    dimensions: {
      ...getPageRelatedContextData(state, page),
      ...getReplicaPageContextData(state, pageType),
      articleView: true,
    },
  }
}

function describeScreen({event, parameters}: ReceivedEvent): Named {
  const contentType = getScreenContentType(event, textOf(parameters.screenName))
  return {name: contentType || NAMELESS, dimensions: {contentType, articleView: false}}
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

export const pageViews: Partial<Record<Event, (occurrence: ReceivedEvent) => Named | Promise<Named>>> = {
  ...Object.fromEntries(screens.map(event => [event, describeScreen])),
  [Event.SCREEN_VIEW]: ({parameters}) => ({
    name: NAMELESS,
    dimensions: {contentType: getCardListScreenName(parameters.screenName, parameters.rootScreenName)},
  }),
  [Event.VIEW_PAGE]: async ({state}) => {
    const {name, dimensions} = await describePage(state, 'edition article')
    return {name, dimensions: {...dimensions, ...takeArticleTime()}}
  },
  [Event.VIEW_PAGES_REPLICA]: ({state}) => {
    replicaEdition = getEditionOfEvent(state)
    return describePage(state, 'edition pdf')
  },
  [Event.VIEWED_ARTICLE_ARTICLE_VIEWER]: ({state}) => describePage(state, 'edition article'),
}
