import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent} from '#/core/events/event-names'

import {getDefaultInfo, getEventDataInfo, getMediaPlayerInfo} from './event-info'

type CreatePayload = (state: AnalyticsEventState, parameters: AnalyticsData) => AnalyticsData

const createMediaPlayerPayload: CreatePayload = (state, parameters) => ({
  ...getDefaultInfo(state),
  ...getMediaPlayerInfo(state),
  ...parameters,
})

/**
 * Functions that build the parameters of an event. Their order matters, because only the first 25 parameters are sent. A
 * parameter that is set twice keeps its first position and its last value.
 */
const payloadCreators: Partial<Record<EAnalyticsEvent, CreatePayload>> = {
  [EAnalyticsEvent.START_APP]: getDefaultInfo,
  [EAnalyticsEvent.OPENED_PUBLICATION]: (state, parameters) => ({
    ...getEventDataInfo(state),
    ...getDefaultInfo(state),
    ...parameters,
  }),
  [EAnalyticsEvent.VIEW_PAGE]: (state, parameters) => {
    const {bundleId, section} = getEventDataInfo(state)
    return {bundleId, section, ...parameters, ...getDefaultInfo(state)}
  },
  [EAnalyticsEvent.CLICKED_CLOSE_READER]: state => {
    const {pagePosition} = getEventDataInfo(state)
    return {pagePosition, ...getDefaultInfo(state)}
  },
  [EAnalyticsEvent.PAGE_CATEGORY_HIGHLIGHTED]: (state, parameters) => {
    const {section} = getEventDataInfo(state)
    return {section, ...getDefaultInfo(state), ...parameters}
  },
  [EAnalyticsEvent.CLICKED_PREVIEW_CARD_EDITION_NAVIGATION]: (state, parameters) => {
    const {pagePosition} = getEventDataInfo(state)
    return {pagePosition, ...getDefaultInfo(state), ...parameters}
  },
  [EAnalyticsEvent.OPENED_MEDIAPLAYER]: createMediaPlayerPayload,
  [EAnalyticsEvent.CLOSED_MEDIAPLAYER]: createMediaPlayerPayload,
  [EAnalyticsEvent.QUEUED_MEDIAPLAYER_TRACK]: createMediaPlayerPayload,
  [EAnalyticsEvent.MEDIAPLAYER_TRACK_ALREADY_IN_QUEUE]: createMediaPlayerPayload,
  [EAnalyticsEvent.CLICKED_MEDIAPLAYER_PLAY]: createMediaPlayerPayload,
  [EAnalyticsEvent.CLICKED_MEDIAPLAYER_PAUSE]: createMediaPlayerPayload,
  [EAnalyticsEvent.COMPLETED_MEDIAPLAYER_SETUP]: createMediaPlayerPayload,
  [EAnalyticsEvent.MEDIAPLAYER_STATE_CHANGE]: createMediaPlayerPayload,
  [EAnalyticsEvent.REMOTE_MEDIAPLAYER_INTERACTION]: createMediaPlayerPayload,
  [EAnalyticsEvent.MEDIAPLAYER_PROGRESS_UPDATE]: createMediaPlayerPayload,
}

const createDefaultPayload: CreatePayload = (state, parameters) => ({...getDefaultInfo(state), ...parameters})

export function getEventPayload(event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData) {
  const createPayload = payloadCreators[event] ?? createDefaultPayload
  return createPayload(state, parameters)
}
