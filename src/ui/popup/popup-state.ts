enum EPopupActions {
  SHOW_POPUP = 'showPopup',
  HIDE_POPUP = 'hidePopup',
}

export type PopupContent = {
  title: string
  description?: string
  /** The title alone, in a small bubble. */
  tiny?: boolean
  /** Milliseconds; with 0 it stays and can be closed. */
  autoDismiss?: number
  onDismiss?: () => void
  link?: string
  linkMessage?: string
  onLinkPress?: () => void
}

export type PopupState = Partial<PopupContent> & {visible: boolean; requestId?: number}

export type PopupAction =
  {type: EPopupActions.SHOW_POPUP; value: PopupState} | {type: EPopupActions.HIDE_POPUP; value: Record<string, never>}

export const hiddenPopup: PopupState = {visible: false}

let requestId = 0

export const showPopupAction = (request: PopupContent): PopupAction => ({
  type: EPopupActions.SHOW_POPUP,
  value: {visible: true, ...request, requestId: ++requestId},
})

export const hidePopupAction = (): PopupAction => ({type: EPopupActions.HIDE_POPUP, value: {}})

/** A new request replaces everything; hiding keeps the content. */
export const popupReducer = (state: PopupState, action: PopupAction): PopupState =>
  action.type === EPopupActions.SHOW_POPUP ? action.value : {...state, visible: false}
