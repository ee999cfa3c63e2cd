import {useContext} from 'react'

import {Popup} from '#/ui/popup/Popup'
import {PopupContext} from '#/ui/popup/popup-context'
import {hidePopupAction} from '#/ui/popup/popup-state'

const CLOSES_AFTER = 2000

/** Draws the application's one popup as it was last asked for. */
export function PopupHost() {
  const [{title = '', autoDismiss = CLOSES_AFTER, onDismiss, ...state}, dispatch] = useContext(PopupContext)
  const dismiss = () => {
    onDismiss?.()
    dispatch(hidePopupAction())
  }
  return <Popup {...state} floating title={title} autoDismiss={autoDismiss} onDismiss={dismiss} />
}
