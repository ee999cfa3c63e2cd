import {createContext, useCallback, useContext, useReducer, type Dispatch, type ReactNode} from 'react'

import {hiddenPopup, hidePopupAction, popupReducer, showPopupAction, type PopupAction, type PopupState} from './popup-state'

export const PopupContext = createContext<[PopupState, Dispatch<PopupAction>]>([hiddenPopup, () => {}])

/** Provides the state of the app's only popup. */
export function PopupContextProvider({children}: {children: ReactNode}) {
  const stateAndDispatch = useReducer(popupReducer, hiddenPopup)
  return <PopupContext value={stateAndDispatch}>{children}</PopupContext>
}

export function usePopup() {
  const [, dispatch] = useContext(PopupContext)
  const showPopup = useCallback(
    (title: string, description?: string, tiny?: boolean, autoDismiss?: number, onDismiss?: () => void) =>
      dispatch(showPopupAction({title, description, tiny, autoDismiss, onDismiss})),
    [dispatch],
  )
  const hidePopup = useCallback((title: string) => dispatch(hidePopupAction(title)), [dispatch])
  return {showPopup, hidePopup}
}
