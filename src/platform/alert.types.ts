export type AlertButton = {text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void}

export type AlertRequest = {
  title: string
  message?: string
  /** One button "OK" when there are none. */
  buttons?: AlertButton[]
  /** Whether a tap outside or the back button closes it. */
  cancelable?: boolean
  onDismiss?: () => void
}

export type ShowAlert = (request: AlertRequest) => void
