/*
 * Gives access to the journal of requests, events and logs, and to the list of simulated faults.
 * Entries arrive through the generic `sink` routes or the analytics routes, are stamped with a
 * time and stored with `addEntry`; the GET routes return the same arrays. All routes work on the
 * `journal` and `faults` objects passed in, so they show what other parts of the server record
 * there.
 */
import type {Faults} from '#sandbox/faults'
import {expectFields, text} from '#sandbox/http/field-checks'
import {type Call, Refusal, type Routes} from '#sandbox/http/handler'
import {type Journal, addEntry, type Recorded} from '#sandbox/journal'
import {dashboardPage} from '#sandbox/pages/dashboard-page'

const now = () => new Date().toISOString()

/**
 * Accepts one object or an array of them and returns a list in both cases. An entry's own `at`
 * replaces the time of receipt, because it is spread last.
 */
function received({body}: Call): Recorded[] {
  const entries = Array.isArray(body) ? body : [body]
  return entries.map(entry => {
    if (typeof entry !== 'object' || entry === null) throw new Refusal(400, {error: 'Send a JSON object or an array of objects.'})
    return {at: now(), ...entry}
  })
}

/** Lets developers and tests read the recorded requests and set faults (simulated errors). */
export function dashboardCalls(journal: Journal, faults: Faults): Routes {
  const sink = (entries: Recorded[]): Routes[string] => {
    return call => {
      // `received` checks the whole list before the first entry is added, so one invalid entry
      // rejects the request and nothing is stored.
      received(call).forEach(entry => addEntry(entries, entry))
      return {status: 204}
    }
  }
  const emptied = (entries: unknown[]) => () => {
    // Empties the array in place. Assigning a new array would leave the other routes and the
    // journal with the old one.
    entries.length = 0
    return {status: 204}
  }
  return {
    'GET /sandbox/': () => ({headers: {'Content-Type': 'text/html; charset=utf-8'}, body: dashboardPage}),
    'GET /sandbox': () => ({status: 302, headers: {Location: '/sandbox/'}}),
    'GET /sandbox/requests': () => ({body: journal.requests}),
    'DELETE /sandbox/requests': emptied(journal.requests),
    'GET /sandbox/faults': () => ({body: faults.list()}),
    'PUT /sandbox/faults': ({body}) => {
      // Replies with the list as it stands after the replacement, so the caller sees which faults
      // are now set.
      faults.replace(body)
      return {body: faults.list()}
    },
    'GET /sandbox/events': () => ({body: journal.events}),
    'POST /sandbox/events': sink(journal.events),
    'DELETE /sandbox/events': emptied(journal.events),
    'GET /sandbox/logs': () => ({body: journal.logs}),
    'POST /sandbox/logs': sink(journal.logs),
    'DELETE /sandbox/logs': emptied(journal.logs),

    // Receives log entries about sign-ins and automatic downloads from developers' devices.
    'POST /sandbox/developer-log/{status}': sink(journal.logs),

    // The analytics endpoint of test builds. Each request has the event's name in both its query string and its body.
    'POST /sandbox/analytics/receivedEvent': ({body, query}) => {
      const event = expectFields('The event', body, {event: text, state: () => undefined, parameters: () => undefined})
      // Checked before the entry is added, so a mismatch leaves no trace in the events.
      if (query.event !== event.event) throw new Refusal(400, {error: 'The event names in the query and in the body differ.'})
      addEntry(journal.events, {at: now(), ...event})
      return {status: 204}
    },
    'GET /sandbox/analytics/{call}': ({params, query}) => {
      const calls = ['initialize', 'onOpenSessionSuccess', 'getAnalyticsUserId', 'onLoginSuccess', 'onLogout']
      if (!calls.includes(params.call!)) throw new Refusal(404, {error: `Expected one of ${calls.join(', ')}.`})
      // These calls have no body, so the complete query string is stored as the event's
      // parameters.
      addEntry(journal.events, {at: now(), event: params.call, parameters: query})
      return {status: 204}
    },
  }
}
