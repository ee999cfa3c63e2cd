enum EPopupActions {
  SHOW_POPUP = 'showPopup',
  HIDE_POPUP = 'hidePopup',
}

export type PopupContent = {
  title: string
  description?: string
  /** Shows only the title, in a small bubble. */
  tiny?: boolean
  /** Milliseconds until the popup closes. With 0, it stays open and has a close button. */
  autoDismiss?: number
  onDismiss?: () => void
  link?: string
  linkMessage?: string
  onLinkPress?: () => void
}

export type PopupState = Partial<PopupContent> & {visible: boolean; requestId?: number}

export type PopupAction =
  {type: EPopupActions.SHOW_POPUP; value: PopupState} | {type: EPopupActions.HIDE_POPUP; value: {title?: string}}

export const hiddenPopup: PopupState = {visible: false}

let requestId = 0

export const showPopupAction = (request: PopupContent): PopupAction => ({
  type: EPopupActions.SHOW_POPUP,
  value: {visible: true, ...request, requestId: ++requestId},
})

/** If `title` is set, the popup is hidden only if it has this title. */
export const hidePopupAction = (title?: string): PopupAction => ({type: EPopupActions.HIDE_POPUP, value: {title}})

/** Showing a popup replaces the whole state. Hiding it keeps the content. */
export function popupReducer(state: PopupState, {type, value}: PopupAction): PopupState {
  if (type === EPopupActions.SHOW_POPUP) return value
  const isOtherPopupVisible = value.title !== undefined && value.title !== state.title
  return isOtherPopupVisible ? state : {...state, visible: false}
}
