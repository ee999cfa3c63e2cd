import {useStore} from 'zustand'

import {audioPlayerFacts} from '#/core/audio/audio-player-facts'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {useAudioPlayerStore} from './audio-player-store'

const AudioPlayer = loadedWhenDrawn(async () => ({default: (await import('./listening')).AudioPlayer}))
const VoiceOverPlayer = loadedWhenDrawn(async () => ({default: (await import('./listening')).VoiceOverPlayer}))

/** The players' code is loaded only when something is played. */
export function MiniPlayerHost() {
  const isPlayerVisible = useStore(audioPlayerFacts, state => state.isPlayerVisible)
  const isVoiceOverVisible = useAudioPlayerStore(state => state.isVoiceOverVisible)
  if (isPlayerVisible) return <AudioPlayer />
  return isVoiceOverVisible && <VoiceOverPlayer />
}
