import {useEffect, useSyncExternalStore} from 'react'

import {alertQueue} from '#/platform/alert-queue'
import {refusedWindows} from '#/platform/open-browser-window'

import {AlertDialog} from './AlertDialog'
import {askForPress} from './ask-for-press'

/** Draws the alerts of the platform, one at a time, since a browser has none that fit. */
export function DialogHost() {
  const alert = useSyncExternalStore(alertQueue.subscribe, alertQueue.getFirst)
  useEffect(() => refusedWindows.subscribe(askForPress), [])
  return alert && <AlertDialog key={alertKey(alert)} alert={alert} />
}

const keys = new WeakMap<object, number>()
let lastKey = 0

/** Each alert is a dialog of its own, so that the focus starts anew. */
const alertKey = (alert: object) => {
  if (!keys.has(alert)) keys.set(alert, ++lastKey)
  return keys.get(alert)
}
