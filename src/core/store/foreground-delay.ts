import type {Action} from '@reduxjs/toolkit'
import {delay, race, take} from 'redux-saga/effects'

import {appState} from '#/platform/app-state'

import {setIsBackground} from './device-slice'

const isMoveToBackground = (action: Action) => setIsBackground.match(action) && action.payload

/** Like `delay`, but doesn't wait while the app is in the background, because Android pauses timers there. */
export function* delayInForeground(millis: number) {
  if (appState.getCurrent() !== 'background') yield race([delay(millis), take(isMoveToBackground)])
}
