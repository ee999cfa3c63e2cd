import type {AnalyticsEventState, DeviceInfo} from '#/analytics/event-state'
import {isPreviewPublication, type PublicationAnalyticsContext} from '#/analytics/publication-context'
import {EAnalyticsEvent} from '#/core/events/event-names'

import type {View} from './collector/collector'
import {mapBundleToLXEventData as toCollectorBundle} from './in-view-bundle'

const READING_EVENTS = [
  EAnalyticsEvent.OPENED_PUBLICATION,
  EAnalyticsEvent.CHANGED_PAGE_PERCENTAGE_IN_VIEW,
  EAnalyticsEvent.VIEW_PAGE,
  EAnalyticsEvent.OPENED_ARTICLE_VIEWER,
  EAnalyticsEvent.VIEWED_ARTICLE_ARTICLE_VIEWER,
  EAnalyticsEvent.VIEW_PAGES_REPLICA,
]
const LEAVING_EVENTS = [
  EAnalyticsEvent.CLOSED_PUBLICATION,
  EAnalyticsEvent.READER_LOSE_FOCUS,
  EAnalyticsEvent.READER_TO_BACKGROUND,
]

/** Converts the device type to the name that the service for reading times (LX) expects. */
const mapDeviceTypeForLX = ({os, deviceType}: DeviceInfo) =>
  os === 'android' ? ({phone: 'AndroidPhone', kindle: 'AndroidTablet'}[deviceType] ?? deviceType) : deviceType

/**
 * Returns what the user sees after an event, in the format of the service for reading times (LX). Returns undefined if the event
 * doesn't change the view. Without the user's consent, the view doesn't contain their reference.
 */
export function describeView(event: EAnalyticsEvent, state: AnalyticsEventState, hasConsent: boolean): View | undefined {
  const context = state.eventData as PublicationAnalyticsContext | undefined
  const bundle = context?.bundle
  const isReading = READING_EVENTS.includes(event)
  const isViewChanged = isReading || LEAVING_EVENTS.includes(event)
  if (!bundle || !isViewChanged || isPreviewPublication(context)) return undefined

  const {deviceContext, userData} = state
  const {device} = deviceContext
  // Events about the edition as a whole contain an empty list of pages, so they don't show what is visible.
  const isAboutWholeEdition = bundle.publication?.pages?.length === 0
  const isContentVisible = isReading && !isAboutWholeEdition
  return {
    eventType: 'elementInViewChanged',
    eventData: {bundle: isContentVisible ? toCollectorBundle(bundle) : null},
    eventOrigin: event,
    screenInView: deviceContext.appContext.currentRouteName,
    user: {
      userReference: hasConsent ? (userData.subscriptionReference ?? null) : null,
      type: userData.subscriptionType || '',
    },
    deviceContext: {...deviceContext, device: {...device, deviceType: mapDeviceTypeForLX(device)}},
  }
}
