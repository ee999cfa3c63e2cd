import {buildSettings} from './build-settings'
import {type RecordedCall, recordedCalls} from './recorded-calls'

const SANDBOX = '/sandbox/analytics/'
const PAUSE = 300

/**
 * Sends all calls to analytics services to the sandbox, which displays them. Does nothing if the build doesn't use the sandbox.
 */
export function sendCallsToSandbox() {
  const endpoint = buildSettings.TESTING_ANALYTICS_ENDPOINT
  if (!endpoint.endsWith(SANDBOX)) return
  const waiting: RecordedCall[] = []

  function send() {
    const calls = waiting.splice(0).map(({at, isAnalytics: _, ...call}) => ({...call, at: new Date(at).toISOString()}))
    const init = {method: 'POST', headers: {'Content-Type': 'application/json'}, body: JSON.stringify(calls)}
    fetch(new URL('../engines/calls', endpoint).href, init).catch(() => undefined)
  }
  const add = (call: RecordedCall) => {
    if (!call.isAnalytics) return
    if (waiting.push(call) === 1) setTimeout(send, PAUSE)
  }
  recordedCalls.getAll().forEach(add)
  recordedCalls.onAdd(add)
}
