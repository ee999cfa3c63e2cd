import {useEffect, useSyncExternalStore} from 'react'

import {alertQueue} from '#/platform/alert-queue'
import {blockedWindows} from '#/platform/open-browser-window'

import {AlertDialog} from './AlertDialog'
import {confirmBlockedWindow} from './confirm-blocked-window'

/** Renders the app's alerts, one at a time. The browser's own `alert()` has no custom buttons. */
export function DialogHost() {
  const alert = useSyncExternalStore(alertQueue.subscribe, alertQueue.getFirst)
  useEffect(() => blockedWindows.subscribe(confirmBlockedWindow), [])
  return alert && <AlertDialog key={getAlertKey(alert)} alert={alert} />
}

const keys = new WeakMap<object, number>()
let lastKey = 0

/** Each alert has its own React key, so that a new dialog is mounted and takes the focus. */
const getAlertKey = (alert: object) => {
  if (!keys.has(alert)) keys.set(alert, ++lastKey)
  return keys.get(alert)
}
