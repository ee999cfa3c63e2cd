import {consentFaults} from './consent-platform'
import {pushSender} from './push-stand-in'
import {recordedCalls} from './recorded-calls'
import {secondPushSender} from './second-push-provider'
import {showCallsAtPublisher} from './show-calls'

/** Exposes the mocks in the browser's console and for end-to-end tests. */
export function exposeStandIns() {
  Object.assign(globalThis, {standIns: {recordedCalls, pushSender, secondPushSender, consentFaults}})
  showCallsAtPublisher()
}
