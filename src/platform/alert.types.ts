export type AlertButton = {text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void}

export type AlertRequest = {
  title: string
  message?: string
  /** Defaults to a single "OK" button. */
  buttons?: AlertButton[]
  /** Whether the user can close the alert with the back button or by tapping outside of it. */
  cancelable?: boolean
  onDismiss?: () => void
}

export type ShowAlert = (request: AlertRequest) => void
