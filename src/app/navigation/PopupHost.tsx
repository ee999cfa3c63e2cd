import {useContext} from 'react'

import {Popup} from '#/ui/popup/Popup'
import {PopupContext} from '#/ui/popup/popup-context'
import {hidePopupAction} from '#/ui/popup/popup-state'

import {usePopupSurroundings} from './use-popup-surroundings'

const CLOSES_AFTER = 2000

/** Displays the popup that was last requested through `PopupContext`. */
export function PopupHost() {
  const [{title = '', autoDismiss = CLOSES_AFTER, onDismiss, ...state}, dispatch] = useContext(PopupContext)
  const surroundings = usePopupSurroundings()
  const dismiss = () => {
    onDismiss?.()
    dispatch(hidePopupAction())
  }
  return <Popup {...state} floating surroundings={surroundings} title={title} autoDismiss={autoDismiss} onDismiss={dismiss} />
}
