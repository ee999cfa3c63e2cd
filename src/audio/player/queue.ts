import type {AudioTrack} from '#/core/audio/audio-track'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {stringifyError} from '#/core/failures/stringify-error'
import {MediaPlayerLogger} from '#/core/logging/typed-loggers'

import {enrichTrack} from './enrich-track'
import {closeAudioPlayer, followPlayer, hideAudioPlayer} from './follow-player'
import type {QueuedTrack} from './queued-track'
import {reportAudio} from './report-audio'
import {trackPlayer} from './track-player'

export type PlayNextResult = 'offline' | 'failed' | 'started' | 'isActiveTrack' | 'alreadyNext' | 'queued' | 'moved'

const logFailure = (message: string, error: unknown, trackId?: string) =>
  MediaPlayerLogger.error({action: 'MEDIAPLAYER_ERROR', error: {message, debug: {trackId, details: stringifyError(error)}}})

/** The publisher's web pages may send invalid tracks. */
function trackHasUrlAndId({id, url}: AudioTrack) {
  if (typeof id === 'string' && typeof url === 'string') return true
  const debug = {trackIdMissing: !id, trackUrlMissing: !url}
  MediaPlayerLogger.warn({action: 'MEDIAPLAYER_MISSING_DATA', error: {message: 'Missing metadata on mediaplayer', debug}})
  return false
}

function hasConnection(skipped: string) {
  if (isInternetAccessible()) return true
  MediaPlayerLogger.info({action: 'MEDIAPLAYER_ERROR', message: `${skipped} skipped: no internet connection`})
  return false
}

function noteQueued(track: QueuedTrack, activeBefore?: QueuedTrack) {
  if (activeBefore?.id !== track.id) return reportAudio(EAnalyticsEvent.QUEUED_MEDIAPLAYER_TRACK, {track})
  MediaPlayerLogger.info({
    action: 'MEDIAPLAYER_TRACK_ALREADY_IN_QUEUE',
    message: `Re-added track that was already playing with id ${track.id}`,
    debugInfo: {trackId: track.id},
  })
}

/** The last operation on the queue. `playTrackNext()` and `removeTrackFromQueue()` wait for it. */
let earlier: Promise<unknown> = Promise.resolve()

/** Plays the tracks as soon as they are prepared, unless the queue was replaced or closed meanwhile. */
async function start(tracks: AudioTrack[], startIndex = 0, activeBefore?: QueuedTrack) {
  const isGone = trackPlayer.watchReset()
  followPlayer()
  trackPlayer.play()
  try {
    const queue: QueuedTrack[] = []
    for (const track of tracks) {
      if (!trackHasUrlAndId(track)) return false
      const queued = await enrichTrack(track)
      queue.push(queued)
      noteQueued(queued, activeBefore)
    }
    if (!isGone()) trackPlayer.start(queue, queue[startIndex] ? startIndex : 0)
    return true
  } catch (error) {
    logFailure('Error starting audio playback', error)
    return false
  } finally {
    if (!isGone() && !trackPlayer.getActiveTrack()) hideAudioPlayer()
  }
}

/**
 * Returns whether the tracks are played. If the device is offline, the current queue continues. If no track can be played, the
 * player closes.
 */
export async function replaceTrackQueueAndPlay(tracks: AudioTrack[], startIndex = 0) {
  if (!hasConnection('Audio playback')) return false
  const activeBefore = trackPlayer.getActiveTrack()
  trackPlayer.reset()
  const started = start(tracks, startIndex, activeBefore)
  earlier = started
  return started
}

/** Inserts a track after the active one. Requests are processed in order. */
export function playTrackNext(track: AudioTrack): Promise<PlayNextResult> {
  const isGone = trackPlayer.watchReset()
  const result = earlier
    .then(() => placeNext(track, isGone))
    .catch((error: unknown): PlayNextResult => {
      logFailure('Error placing a track next in the audio queue', error, track.id)
      return 'failed'
    })
  earlier = result
  return result
}

async function placeNext(track: AudioTrack, isGone: () => boolean): Promise<PlayNextResult> {
  if (!hasConnection('Play next')) return 'offline'
  if (!trackHasUrlAndId(track)) return 'failed'
  // If the queue was replaced or closed after this request, the track isn't added. The result is still `queued`, because this
  // isn't an error.
  if (isGone()) return 'queued'
  const active = trackPlayer.getActiveTrack()
  if (!active) return (await start([track])) ? 'started' : 'failed'
  if (active.id === track.id) {
    const message = `Play next skipped: track with id ${track.id} is the active track`
    MediaPlayerLogger.info({action: 'MEDIAPLAYER_TRACK_ALREADY_ACTIVE', message, debugInfo: {trackId: track.id}})
    return 'isActiveTrack'
  }
  const known = trackPlayer.getQueue().find(({id}) => id === track.id)
  if (known && trackPlayer.getQueue()[trackPlayer.getActiveIndex() + 1] === known) return 'alreadyNext'

  const next = known ?? (await enrichTrack(track))
  if (isGone()) return 'queued'
  const others = trackPlayer.getQueue().filter(one => one !== next)
  const place = others.indexOf(trackPlayer.getActiveTrack() as QueuedTrack) + 1
  trackPlayer.arrange([...others.slice(0, place), next, ...others.slice(place)])
  if (known) return 'moved'
  reportAudio(EAnalyticsEvent.QUEUED_MEDIAPLAYER_TRACK, {track: next})
  return 'queued'
}

/** Returns false if the queue has no such track. The player closes when its only track is removed. */
export async function removeTrackFromQueue(trackId: string) {
  const find = () => trackPlayer.getQueue().find(({id}) => id === trackId)
  const isGone = trackPlayer.watchReset()
  // The queue that contains the track may not be ready yet.
  if (!find()) await earlier
  const track = find()
  if (!track || isGone()) {
    const message = 'Audio Queue removal skipped: no queued track carries the requested id'
    MediaPlayerLogger.info({action: 'MEDIAPLAYER_MISSING_DATA', debugInfo: {message, trackId}})
    return false
  }
  const queue = trackPlayer.getQueue()
  if (queue.length === 1) closeAudioPlayer()
  else if (track === trackPlayer.getActiveTrack()) trackPlayer.dropActive()
  else trackPlayer.arrange(queue.filter(one => one !== track))
  return true
}
