import {useContext} from 'react'

import {useBottomBars} from '#/audio/mini-player/use-bottom-bars'
import {useIsPlayerShown} from '#/ui/layout/PlayerSpacer'
import {Popup} from '#/ui/popup/Popup'
import {PopupContext} from '#/ui/popup/popup-context'
import {hidePopupAction} from '#/ui/popup/popup-state'

const DEFAULT_DISMISS_MILLIS = 2000

/** Displays the popup that was last requested through `PopupContext`. */
export function PopupHost() {
  const [{title = '', autoDismiss = DEFAULT_DISMISS_MILLIS, onDismiss, ...state}, dispatch] = useContext(PopupContext)
  const surroundings = {...useBottomBars(), isMiniPlayerShown: useIsPlayerShown()}
  const dismiss = () => {
    onDismiss?.()
    dispatch(hidePopupAction())
  }
  return <Popup {...state} floating surroundings={surroundings} title={title} autoDismiss={autoDismiss} onDismiss={dismiss} />
}
