import {useStore} from 'zustand'

import {audioPlayerFacts} from '#/core/audio-player-facts'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {useAudioPlayerStore} from './audio-player-store'

const AudioPlayer = loadedWhenDrawn(() => import('./mini-player/AudioPlayer'))
const VoiceOverPlayer = loadedWhenDrawn(() => import('./read-aloud/VoiceOverPlayer'))

/** Nothing of the players is loaded before something is played. */
export function MiniPlayerHost() {
  const isPlayerVisible = useStore(audioPlayerFacts, state => state.isPlayerVisible)
  const isVoiceOverVisible = useAudioPlayerStore(state => state.isVoiceOverVisible)
  if (isPlayerVisible) return <AudioPlayer />
  return isVoiceOverVisible && <VoiceOverPlayer />
}
