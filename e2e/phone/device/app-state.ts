import {callableModules, pauseTimers} from './environment'
import {host, isIos, later} from './host'
import {unlock} from './lock'
import {stub} from './stub'

type State = 'active' | 'inactive' | 'background'

let state: State = host.isOpenedByUser ? 'active' : 'background'

export const appStateModule = stub({
  getConstants: () => ({initialAppState: state}),
  getCurrentAppState: (answer: (facts: object) => void) => answer({app_state: state}),
})

export const isInBackground = () => state === 'background'

const change = (next: State) => {
  state = next
  callableModules.RCTDeviceEventEmitter?.().emit!('appStateDidChange', {app_state: state})
}

/** Android pauses the app's timers in the background. */
const setTimers = () => pauseTimers(!isIos && state === 'background')

export const moveToBackground = () => {
  if (isIos) change('inactive')
  change('background')
  setTimers()
}

export const moveToForeground = () => {
  unlock()
  change('active')
  // The timers continue one frame later, after the app has received the state change.
  void later(undefined, 16).then(setTimers)
}

/** Keeps timers running while the app handles a message, even if it is in the background. */
export const withRunningTimers = async <Answer>(work: Promise<Answer>) => {
  pauseTimers(false)
  const answer = await work
  setTimers()
  return answer
}

/** Simulates a permission prompt. On Android, the app is in the background while the prompt is open. */
export const simulatePrompt = async <Answer>(find: () => Promise<Answer>) => {
  if (isIos) change('inactive')
  else moveToBackground()
  const answer = await later(undefined, 100).then(find)
  moveToForeground()
  return answer
}
