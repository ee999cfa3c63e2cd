import {useStore} from 'zustand'

import {useBottomBars} from '#/audio/mini-player/use-bottom-bars'
import {playerBar} from '#/ui/layout/PlayerRoom'
import type {PopupSurroundings} from '#/ui/popup/popup-offset'

/** What the popup has to clear at the bottom of the screen. */
export function usePopupSurroundings(): PopupSurroundings {
  const isMiniPlayerShown = useStore(playerBar, ({isShown}) => isShown)
  return {...useBottomBars(), isMiniPlayerShown}
}
