/*
 * Lets clients record calls in the journal's list, and lets developers view, read and clear that
 * list.
 */
import {expectFields, list, text} from '#sandbox/http/field-checks'
import {Refusal, type Routes} from '#sandbox/http/handler'
import {type Journal, addEntry, type Recorded} from '#sandbox/journal'
import {enginesPage} from '#sandbox/pages/engines-page'

/** The calls that the simulated analytics SDKs have received, for developers and tests. */
export const engineCalls = ({engineCalls: calls}: Journal): Routes => ({
  'GET /sandbox/engines': () => ({status: 302, headers: {Location: '/sandbox/engines/'}}),
  'GET /sandbox/engines/': () => ({headers: {'Content-Type': 'text/html; charset=utf-8'}, body: enginesPage}),
  'GET /sandbox/engines/calls': () => ({body: calls}),
  'DELETE /sandbox/engines/calls': () => {
    // Empties the array in place, because the journal holds the same array.
    calls.length = 0
    return {status: 204}
  },
  'POST /sandbox/engines/calls': ({body}) => {
    if (!Array.isArray(body)) throw new Refusal(400, {error: 'Send an array of calls.'})
    // Calls are checked and added one by one, so those before an invalid call stay recorded.
    for (const call of body) {
      addEntry(calls, expectFields('The call', call, {at: text, service: text, operation: text, values: list}) as Recorded)
    }
    return {status: 204}
  },
})
