import {useBottomBars} from '#/audio/mini-player/use-bottom-bars'
import {useIsPlayerShown} from '#/ui/layout/PlayerSpacer'
import type {PopupSurroundings} from '#/ui/popup/popup-offset'

/** The elements at the bottom of the screen that the popup must not cover. */
export function usePopupSurroundings(): PopupSurroundings {
  return {...useBottomBars(), isMiniPlayerShown: useIsPlayerShown()}
}
