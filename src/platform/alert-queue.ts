import type {AlertButton, AlertRequest} from './alert.types'
import {createEmitter, waitUntil} from './subscription'

export type WaitingAlert = Required<Pick<AlertRequest, 'title' | 'buttons' | 'cancelable'>> & AlertRequest

const changes = createEmitter<void>()
let waitingAlerts: readonly WaitingAlert[] = []

const setWaitingAlerts = (alerts: readonly WaitingAlert[]) => {
  waitingAlerts = alerts
  changes.emit()
}

/** Returns false if the user has already answered the alert. */
const removeAlert = (alert: WaitingAlert) => {
  const wasWaiting = waitingAlerts.includes(alert)
  if (wasWaiting) setWaitingAlerts(waitingAlerts.filter(waitingAlert => waitingAlert !== alert))
  return wasWaiting
}

/**
 * Alerts that the user has not answered yet, oldest first. In a browser, a dialog component displays them. Tests answer them
 * directly.
 */
export const alertQueue = {
  add: (request: AlertRequest) =>
    setWaitingAlerts([
      ...waitingAlerts,
      {...request, cancelable: request.cancelable ?? false, buttons: request.buttons?.length ? request.buttons : [{text: 'OK'}]},
    ]),
  getAll: () => waitingAlerts,
  getFirst: (): WaitingAlert | undefined => waitingAlerts[0],
  subscribe: changes.subscribe,
  whenEmpty: () => waitUntil(() => !waitingAlerts.length, changes),
  press: (alert: WaitingAlert, button: AlertButton) => {
    const wasWaiting = removeAlert(alert)
    if (wasWaiting) button.onPress?.()
  },
  dismiss: (alert: WaitingAlert) => {
    if (alert.cancelable && removeAlert(alert)) alert.onDismiss?.()
  },
}
