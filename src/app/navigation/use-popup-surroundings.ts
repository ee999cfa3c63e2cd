import {useAudioPlayerStore} from '#/audio/audio-player-store'
import {useBottomBars} from '#/audio/mini-player/use-bottom-bars'
import type {PopupSurroundings} from '#/ui/popup/popup-offset'

/** What the popup has to clear at the bottom of the screen. */
export function usePopupSurroundings(): PopupSurroundings {
  const isMiniPlayerShown = useAudioPlayerStore(state => state.isMiniPlayerShown)
  return {...useBottomBars(), isMiniPlayerShown}
}
