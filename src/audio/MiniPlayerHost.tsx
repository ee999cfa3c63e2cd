import {useStore} from 'zustand'

import {audioPlayerFacts} from '#/core/audio-player-facts'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

const AudioPlayer = loadedWhenDrawn(() => import('./mini-player/AudioPlayer'))

/** Nothing of the player is loaded before something is played. */
export const MiniPlayerHost = () => useStore(audioPlayerFacts, ({isPlayerVisible}) => isPlayerVisible) && <AudioPlayer />
