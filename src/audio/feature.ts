import {getPlaybackState} from '#/analytics/hub-sources'
import {audioPlayerFacts} from '#/core/audio-player-facts'
import {type Feature, hosts} from '#/core/feature'
import {provide} from '#/core/seam'
import {messageHandlers} from '#/web-content/bridge/message-dispatcher'

import {MiniPlayerHost} from './MiniPlayerHost'
import {audioMessages} from './page-messages'
import {mediaPlayerSlice} from './playback-rate'

const getState = async () => {
  const {state} = audioPlayerFacts.getState()
  return state === 'none' ? 'inactive' : state
}

export const audio: Feature = {
  slices: [mediaPlayerSlice],
  provides: [provide(hosts, MiniPlayerHost), provide(messageHandlers, audioMessages), provide(getPlaybackState, getState)],
}
