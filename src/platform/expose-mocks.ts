import {consentFaults} from './consent-platform'
import {pushSender} from './push-mock'
import {recordedCalls} from './recorded-calls'
import {secondPushSender} from './second-push-provider'
import {sendCallsToSandbox} from './send-calls-to-sandbox'

/** Exposes the mocks in the browser's console and for end-to-end tests. */
export function exposeMocks() {
  Object.assign(globalThis, {standIns: {recordedCalls, pushSender, secondPushSender, consentFaults}})
  sendCallsToSandbox()
}
