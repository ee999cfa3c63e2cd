import {buildSettings} from './build-settings'
import {type RecordedCall, recordedCalls} from './recorded-calls'

const SANDBOX_PATH = '/sandbox/analytics/'
/** All calls within this time are sent together. */
const SEND_DELAY_MILLIS = 300

/**
 * Sends all calls to analytics services to the sandbox, which displays them. Does nothing if the build doesn't use the sandbox.
 */
export function sendCallsToSandbox() {
  const endpoint = buildSettings.TESTING_ANALYTICS_ENDPOINT
  if (!endpoint.endsWith(SANDBOX_PATH)) return
  const unsentCalls: RecordedCall[] = []

  function send() {
    const calls = unsentCalls.splice(0).map(({at, isAnalytics: _, ...call}) => ({...call, at: new Date(at).toISOString()}))
    const request = {method: 'POST', headers: {'Content-Type': 'application/json'}, body: JSON.stringify(calls)}
    fetch(new URL('../engines/calls', endpoint).href, request).catch(() => undefined)
  }
  const queueCall = (call: RecordedCall) => {
    if (!call.isAnalytics) return
    const isSendScheduled = unsentCalls.length > 0
    unsentCalls.push(call)
    if (!isSendScheduled) setTimeout(send, SEND_DELAY_MILLIS)
  }
  recordedCalls.getAll().forEach(queueCall)
  recordedCalls.onAdd(queueCall)
}
