import {fork, takeEvery} from 'redux-saga/effects'

import {titleSlice} from '#/backend/request-scope'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {remoteConfigSlice} from '#/core/remote-config/remote-config-state'
import {settingsSlice} from '#/core/settings/reader-settings'
import {createStore} from '#/core/store/create-store'
import type {Slice} from '#/core/store/slice'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'
import {startSandbox} from '#sandbox/server'

export interface RecordedCall {
  method: string
  path: string
  headers: Record<string, string>
  body: Record<string, unknown>
}

export interface Fault {
  path: string
  method?: string
  status?: number
  body?: unknown
  delayMs?: number
  times?: number
}

/** For tests: starts a sandbox server and connects the app to it. */
export async function startBackend() {
  const sandbox = await startSandbox()
  const API_ENDPOINT = `${sandbox.url}zkm-zkq/`
  Object.assign(buildSettings, {API_ENDPOINT, WEBREADER: `${sandbox.url}storage/`})
  const instrument = async (method: string, path: string, body?: unknown) => {
    const reply = await fetch(`${sandbox.url}sandbox/${path}`, {method, body: body ? JSON.stringify(body) : undefined})
    return reply.text()
  }
  return {
    ...sandbox,
    /** Returns the requests that the backend has received since the last `takeCalls`, if their path contains `path`. */
    async takeCalls(path = ''): Promise<RecordedCall[]> {
      const calls: RecordedCall[] = JSON.parse(await instrument('GET', 'requests'))
      await instrument('DELETE', 'requests')
      return calls.filter(call => call.path.includes(path))
    },
    setFaults: (...faults: Fault[]) => instrument('PUT', 'faults', faults),
    setReader: (facts: Record<string, unknown>) => instrument('PUT', 'reader', facts),
  }
}

/**
 * For tests: delays the next request whose URL contains `part` until `release` is called. `isSent` resolves as soon as the app
 * has sent the request.
 */
export function delayRequest(part: string) {
  const {fetch} = globalThis
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  const isSent = new Promise<void>(resolve => {
    globalThis.fetch = async (...request) => {
      if (!String(request[0]).includes(part)) return fetch(...request)
      globalThis.fetch = fetch
      resolve()
      await isReleased
      return fetch(...request)
    }
  })
  return {isSent, release}
}

/** For tests: creates a real store that runs the saga `flow`, and records all dispatched actions. */
export async function startStore({flow, slices = []}: {flow?: () => Generator; slices?: Slice[]} = {}) {
  const actions: {type: string; payload?: unknown}[] = []
  createStore({
    // The caller's slices replace default slices of the same name.
    slices: [
      ...new Map(
        [titleSlice, userInfoSlice, remoteConfigSlice, settingsSlice, ...slices].map(slice => [slice.name, slice]),
      ).values(),
    ],
    *rootFlow() {
      yield takeEvery('*', (action: {type: string}) => void actions.push(action))
      if (flow) yield fork(flow)
    },
  })
  await Store.waitUntilStoreIsLoaded()
  return {actions}
}
