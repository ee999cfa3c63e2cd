import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {sound} from '#/platform/sound'

import type {QueuedTrack} from './queued-track'
import {trackPlayer} from './track-player'

/** Which of the players was pressed. */
export type PlayerType = 'mini' | 'full' | 'queue'

interface Details {
  playerType?: PlayerType
  /** Instead of the active one. */
  track?: QueuedTrack
  parameters?: Record<string, unknown>
}

/** Tells the analytics what happened, with what is playing and how far it is. */
export function reportAudio(
  event: EAnalyticsEvent,
  {playerType, track = trackPlayer.getActiveTrack(), parameters}: Details = {},
) {
  const {position, duration, buffered} = sound.getStatus()
  const mediaPlayerEventData = {
    type: 'audio',
    ...(track && {title: track.title, author: track.artist, source: track.url, id: track.id}),
    progress: {position, duration, buffered},
    playerType,
    ...(track && {triggeredBy: track.triggeredBy}),
  }
  reportEvent(Promise.resolve({event, contextData: {mediaPlayerEventData}}), parameters)
}

/** The same for what the device reads aloud. */
export const reportSpeech = (event: EAnalyticsEvent, title: string) =>
  reportEvent(Promise.resolve({event, contextData: {mediaPlayerEventData: {type: 'tts', title}}}))
