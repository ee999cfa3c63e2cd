import type {AudioTrack} from '#/core/audio/audio-track'
import {isInternetAccessible} from '#/core/device/connection-facts'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

const load = () => import('./listening')

const fromPage = (track: AudioTrack, module: string, url: string): AudioTrack => ({
  ...track,
  title: track.title ?? '',
  artist: track.artist ?? '',
  triggeredBy: {type: 'WebModule', module, url},
})

async function play(tracks: AudioTrack[], startIndex = 0) {
  const {replaceTrackQueueAndPlay, mediaPlayerAlert} = await load()
  if (!(await replaceTrackQueueAndPlay(tracks, startIndex))) mediaPlayerAlert({hasInternet: isInternetAccessible()})
}

interface Queue {
  tracks: AudioTrack[]
  startIndex?: number
}

/** A page may name a track twice; the queue holds it once. */
function withoutRepetitions({tracks, startIndex = 0}: Queue) {
  const unique = tracks.filter(({id}, place) => tracks.findIndex(other => other.id === id) === place)
  const start = unique.findIndex(({id}) => id === tracks[startIndex]?.id)
  return {tracks: unique, startIndex: Math.max(0, start)}
}

/** What hosted pages ask of the audio player. None of it is answered. */
export const audioMessages = {
  MEDIA_PLAYER_DATA: ({payload}: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) =>
    play([fromPage(payload as AudioTrack, moduleKey, sourceUrl)]),
  AUDIO_PLAYER_SET_QUEUE: ({payload}: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => {
    const {tracks, startIndex} = withoutRepetitions(payload as unknown as Queue)
    return play(
      tracks.map(track => fromPage(track, moduleKey, sourceUrl)),
      startIndex,
    )
  },
  AUDIO_PLAYER_PLAY_NEXT: async ({payload}: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => {
    const {playTrackNext, mediaPlayerAlert} = await load()
    const {track} = payload as {track: AudioTrack}
    const result = await playTrackNext(fromPage(track, moduleKey, sourceUrl))
    if (result === 'offline' || result === 'failed') mediaPlayerAlert({hasInternet: result === 'failed'})
  },
  AUDIO_PLAYER_REMOVE_FROM_QUEUE: async ({payload}: ExternalWebContentMessage) =>
    (await load()).removeTrackFromQueue((payload as {id: string}).id),
  AUDIO_PLAYER_PLAY: async () => (await load()).trackPlayer.play(),
  AUDIO_PLAYER_PAUSE: async () => (await load()).trackPlayer.pause(),
}
