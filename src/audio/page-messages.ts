import type {AudioTrack} from '#/core/audio/audio-track'
import {isInternetAccessible} from '#/core/device/connection-info'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {loadListeningOrAlert} from './load-listening'
import {readPageTrack} from './page-track'

async function play(tracks: AudioTrack[], startIndex = 0) {
  const {replaceTrackQueueAndPlay, mediaPlayerAlert} = await loadListeningOrAlert()
  if (!(await replaceTrackQueueAndPlay(tracks, startIndex))) mediaPlayerAlert({hasInternet: isInternetAccessible()})
}

/** Handlers for the messages with which the publisher's web pages control the audio player. They send no response. */
export const audioMessages = {
  MEDIA_PLAYER_DATA: ({payload}: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) =>
    play([readPageTrack(payload, moduleKey, sourceUrl)]),
  AUDIO_PLAYER_SET_QUEUE: ({payload}: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => {
    const {tracks, startIndex = 0} = payload as {tracks: unknown[]; startIndex?: number}
    const given = tracks.map(track => readPageTrack(track, moduleKey, sourceUrl))
    // Removes duplicates, because each track can be in the queue only once.
    const queue = given.filter(({id}, place) => given.findIndex(other => other.id === id) === place)
    const start = queue.findIndex(({id}) => id === given[startIndex]?.id)
    return play(queue, Math.max(0, start))
  },
  AUDIO_PLAYER_PLAY_NEXT: async ({payload}: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => {
    const {playTrackNext, mediaPlayerAlert} = await loadListeningOrAlert()
    const {track} = payload as {track: unknown}
    const result = await playTrackNext(readPageTrack(track, moduleKey, sourceUrl))
    if (result === 'offline' || result === 'failed') mediaPlayerAlert({hasInternet: result === 'failed'})
  },
  AUDIO_PLAYER_REMOVE_FROM_QUEUE: async ({payload}: ExternalWebContentMessage) =>
    (await loadListeningOrAlert()).removeTrackFromQueue((payload as {id: string}).id),
  AUDIO_PLAYER_PLAY: async () => (await loadListeningOrAlert()).trackPlayer.play(),
  AUDIO_PLAYER_PAUSE: async () => (await loadListeningOrAlert()).trackPlayer.pause(),
}
