import type {ImageURISource} from 'react-native'

import {audioPlayerInfo, type AudioTrackInfo} from '#/core/audio/audio-player-info'
import {isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'

import type {QueuedTrack} from './queued-track'
import {trackPlayer} from './track-player'

const FURTHER = ['album', 'description', 'date', 'genre'] as const

function describeTrack(track: QueuedTrack): AudioTrackInfo {
  const {id, url, title, artist, inAppArtwork} = track
  const address = (inAppArtwork as ImageURISource | undefined)?.uri
  const further = FURTHER.flatMap(name => (typeof track[name] === 'string' ? [[name, track[name]]] : []))
  return {
    ...{id, url, title, artist},
    ...(address && isHttpOrHttpsProtocol(address) && {artwork: address}),
    ...Object.fromEntries(further),
  }
}

/** Copies the state of the queue to the `audioPlayerInfo` store, from which the publisher's web pages receive it. */
export function publishQueue() {
  const active = trackPlayer.getActiveTrack()
  audioPlayerInfo.setState({
    activeTrack: active && describeTrack(active),
    queue: trackPlayer.getQueue().map(track => ({id: track.id, isActive: track === active})),
  })
}
