import {callable, pauseTimers} from './environment'
import {host, isIos, later} from './host'
import {unlock} from './lock'
import {stub} from './stub'

type State = 'active' | 'inactive' | 'background'

let state: State = host.isSeen ? 'active' : 'background'

export const appStateModule = stub({
  getConstants: () => ({initialAppState: state}),
  getCurrentAppState: (answer: (facts: object) => void) => answer({app_state: state}),
})

export const isAway = () => state === 'background'

const change = (next: State) => {
  state = next
  callable.RCTDeviceEventEmitter?.().emit!('appStateDidChange', {app_state: state})
}

/** Android pauses the app's timers in the background. */
const setTimers = () => pauseTimers(!isIos && state === 'background')

/** Moves the app to the background. */
export const leave = () => {
  if (isIos) change('inactive')
  change('background')
  setTimers()
}

export const comeBack = () => {
  unlock()
  change('active')
  // The timers continue one frame later, after the app has received the state change.
  void later(undefined, 16).then(setTimers)
}

/** Timers run while the app handles a message, even in the background. */
export const stayAwake = async <Answer>(work: Promise<Answer>) => {
  pauseTimers(false)
  const answer = await work
  setTimers()
  return answer
}

/** Simulates a permission prompt. On Android the app goes to the background meanwhile. */
export const ask = async <Answer>(find: () => Promise<Answer>) => {
  if (isIos) change('inactive')
  else leave()
  const answer = await later(undefined, 100).then(find)
  comeBack()
  return answer
}
