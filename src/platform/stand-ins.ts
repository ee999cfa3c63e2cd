import {consentFaults} from './consent-platform'
import {pushSender} from './push-stand-in'
import {recordedCalls} from './recorded-calls'
import {secondPushSender} from './second-push-provider'
import {showCallsAtPublisher} from './show-calls'

/** For a browser's console and for journeys: what outside services were given, and messages as they would send them. */
export function exposeStandIns() {
  Object.assign(globalThis, {standIns: {recordedCalls, pushSender, secondPushSender, consentFaults}})
  showCallsAtPublisher()
}
