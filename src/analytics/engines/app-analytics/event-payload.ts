import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent} from '#/core/events/event-names'

import {getDefaultInfo, getEventDataInfo, getMediaPlayerInfo} from './event-info'

type Compose = (state: AnalyticsEventState, parameters: AnalyticsData) => AnalyticsData

const ofMediaPlayer: Compose = (state, parameters) => ({...getDefaultInfo(state), ...getMediaPlayerInfo(state), ...parameters})

/**
 * Functions that build the parameters of an event. Their order matters, because only the first 25 parameters are sent. A
 * parameter that is set twice keeps its first position and its last value.
 */
const payloads: Partial<Record<EAnalyticsEvent, Compose>> = {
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
  [EAnalyticsEvent.OPENED_MEDIAPLAYER]: ofMediaPlayer,
  [EAnalyticsEvent.CLOSED_MEDIAPLAYER]: ofMediaPlayer,
  [EAnalyticsEvent.QUEUED_MEDIAPLAYER_TRACK]: ofMediaPlayer,
  [EAnalyticsEvent.MEDIAPLAYER_TRACK_ALREADY_IN_QUEUE]: ofMediaPlayer,
  [EAnalyticsEvent.CLICKED_MEDIAPLAYER_PLAY]: ofMediaPlayer,
  [EAnalyticsEvent.CLICKED_MEDIAPLAYER_PAUSE]: ofMediaPlayer,
  [EAnalyticsEvent.COMPLETED_MEDIAPLAYER_SETUP]: ofMediaPlayer,
  [EAnalyticsEvent.MEDIAPLAYER_STATE_CHANGE]: ofMediaPlayer,
  [EAnalyticsEvent.REMOTE_MEDIAPLAYER_INTERACTION]: ofMediaPlayer,
  [EAnalyticsEvent.MEDIAPLAYER_PROGRESS_UPDATE]: ofMediaPlayer,
}

const usual: Compose = (state, parameters) => ({...getDefaultInfo(state), ...parameters})

export const getEventPayload = (event: EAnalyticsEvent, state: AnalyticsEventState, parameters: AnalyticsData) =>
  (payloads[event] ?? usual)(state, parameters)
