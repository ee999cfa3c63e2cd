import {useBottomBars} from '#/audio/mini-player/use-bottom-bars'
import {useIsPlayerShown} from '#/ui/layout/PlayerSpacer'
import type {PopupSurroundings} from '#/ui/popup/popup-offset'

/** What the popup has to clear at the bottom of the screen. */
export function usePopupSurroundings(): PopupSurroundings {
  return {...useBottomBars(), isMiniPlayerShown: useIsPlayerShown()}
}
