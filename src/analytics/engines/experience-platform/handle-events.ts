import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent} from '#/core/events/event-names'

import {getCommonContextData} from './common-dimensions'
import {describeAction} from './describe-action'
import {sendExperienceEvent} from './experience-event'
import {storeReadingTime, pageViews} from './page-views'
import {recordPageTransition} from './replica-page-dimensions'

/**
 * Converts an analytics event to an event for the experience platform and sends it. Events that the publisher's reports don't
 * contain are dropped.
 */
export async function handleEvents(event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData) {
  recordPageTransition(event)
  // The time that the user spent on a page is sent together with the next page view.
  if (event === EAnalyticsEvent.TIME_PAGE) return storeReadingTime(state)
  const receivedEvent = {event, state, parameters}
  const commonDimensions = getCommonContextData(state)
  const describePageView = pageViews[event]
  const description = await (describePageView ? describePageView(receivedEvent) : describeAction(receivedEvent))
  if (!description) return
  const dimensions = {...commonDimensions, ...description.dimensions}
  await sendExperienceEvent(describePageView ? 'state' : 'action', description.name, dimensions)
}
