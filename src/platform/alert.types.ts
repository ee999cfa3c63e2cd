export type AlertButton = {text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void}

export type AlertRequest = {
  title: string
  message?: string
  /** Defaults to a single "OK" button. */
  buttons?: AlertButton[]
  /** Whether a tap outside the alert or the back button closes it. */
  cancelable?: boolean
  onDismiss?: () => void
}

export type ShowAlert = (request: AlertRequest) => void
