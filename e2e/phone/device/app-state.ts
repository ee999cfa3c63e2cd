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

/** Android lets the application's timers wait for the reader. */
const setTimers = () => pauseTimers(!isIos && state === 'background')

/** The reader turns to something else. */
export const leave = () => {
  if (isIos) change('inactive')
  change('background')
  setTimers()
}

export const comeBack = () => {
  unlock()
  change('active')
  // They go on with the next frame: the application hears of the return first.
  void later(undefined, 16).then(setTimers)
}

/** While the application deals with a message its timers run, whether a reader sees it or not. */
export const stayAwake = async <Answer>(work: Promise<Answer>) => {
  pauseTimers(false)
  const answer = await work
  setTimers()
  return answer
}

/** The system asks the reader something: for Android he has left the application meanwhile. */
export const ask = async <Answer>(find: () => Promise<Answer>) => {
  if (isIos) change('inactive')
  else leave()
  const answer = await later(undefined, 100).then(find)
  comeBack()
  return answer
}
