import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent} from '#/core/events/event-names'

import {describeAction} from './describe-action'
import {getCommonContextData} from './common-dimensions'
import {sendExperienceEvent} from './experience-event'
import {keepArticleTime, pageViews} from './page-views'
import {recordPageTransition} from './replica-page-dimensions'

/**
 * Converts an analytics event to an event for the experience platform and sends it. Events that the publisher's reports don't
 * contain are dropped.
 */
export async function handleEvents(event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData) {
  recordPageTransition(event)
  if (event === EAnalyticsEvent.TIME_PAGE) return keepArticleTime(state)
  const occurrence = {event, state, parameters}
  const common = getCommonContextData(state)
  const pageView = pageViews[event]
  const described = await (pageView ? pageView(occurrence) : describeAction(occurrence))
  if (described) await sendExperienceEvent(pageView ? 'state' : 'action', described.name, {...common, ...described.dimensions})
}
