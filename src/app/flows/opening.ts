import {call} from 'redux-saga/effects'

import type {onAppOpen} from './app-flow-actions'
import {onAppOpenFlow} from './app-open-flow'

let ending = Promise.resolve()

/** Settles when the opening that is going on, if any, has ended. */
export const whenOpened = () => ending

export function* open(action: ReturnType<typeof onAppOpen>) {
  let end = () => {}
  ending = new Promise(resolve => (end = resolve))
  try {
    yield call(onAppOpenFlow, action)
  } finally {
    end()
  }
}
