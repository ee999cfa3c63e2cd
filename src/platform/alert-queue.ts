import type {AlertButton, AlertRequest} from './alert.types'
import {createEmitter, waitUntil} from './subscription'

export type WaitingAlert = Required<Pick<AlertRequest, 'title' | 'buttons' | 'cancelable'>> & AlertRequest

const changes = createEmitter<void>()
let waiting: readonly WaitingAlert[] = []

const change = (next: readonly WaitingAlert[]) => {
  waiting = next
  changes.emit()
}

const close = (alert: WaitingAlert) => {
  const wasWaiting = waiting.includes(alert)
  if (wasWaiting) change(waiting.filter(other => other !== alert))
  return wasWaiting
}

/**
 * Alerts that the user has not answered yet, oldest first. In a browser, a dialog component displays them. Tests answer them
 * directly.
 */
export const alertQueue = {
  add: (request: AlertRequest) =>
    change([
      ...waiting,
      {...request, cancelable: request.cancelable ?? false, buttons: request.buttons?.length ? request.buttons : [{text: 'OK'}]},
    ]),
  getAll: () => waiting,
  getFirst: (): WaitingAlert | undefined => waiting[0],
  subscribe: changes.subscribe,
  whenEmpty: () => waitUntil(() => !waiting.length, changes),
  press: (alert: WaitingAlert, button: AlertButton) => {
    if (close(alert)) button.onPress?.()
  },
  dismiss: (alert: WaitingAlert) => {
    if (alert.cancelable && close(alert)) alert.onDismiss?.()
  },
}
