import {appState} from './app-state'
import {connectivityAddress} from './connectivity-address'
import type {Network, NetworkState} from './network.types'
import {receivedData} from './received-data'
import {createEmitter} from './subscription'

type Connection = {type?: string; effectiveType?: string}

const KINDS = ['cellular', 'wifi', 'bluetooth', 'ethernet', 'wimax', 'other'] as const

const CHECK_TIMEOUT = 10_000
const CHECK_INTERVALS = {success: 60_000, failure: 5000, late: 5000}

const changes = createEmitter<NetworkState>()
let isReachable = navigator.onLine
let pendingCheck: Promise<void> | undefined
let next: ReturnType<typeof setTimeout>

const read = (): NetworkState => {
  const {type, effectiveType}: Connection = (navigator as {connection?: Connection}).connection ?? {}
  const isConnected = navigator.onLine
  // Most browsers don't report the connection type. "wifi" is the default, so that tasks that require Wi-Fi can run.
  const kind = KINDS.find(known => known === type) ?? 'wifi'
  const generation = (['2g', '3g', '4g'] as const).find(known => known === effectiveType) ?? null
  return {
    isConnected,
    isInternetReachable: isConnected && isReachable,
    type: isConnected ? kind : 'none',
    details: kind === 'cellular' ? {cellularGeneration: generation} : null,
  }
}

let reported = read()

function report(reachable: boolean) {
  isReachable = reachable
  const state = read()
  const isNews = state.isConnected !== reported.isConnected || state.isInternetReachable !== reported.isInternetReachable
  reported = state
  if (isNews) changes.emit(state)
}

/**
 * Requests the connectivity URL, because browsers only report whether the device is connected to a network. During a download on
 * a slow connection, this request may time out although the internet is reachable. The result is then "late".
 */
async function requestConnectivityUrl(): Promise<'success' | 'failure' | 'late'> {
  let hasReceivedData = false
  const unsubscribe = receivedData.subscribe(() => void (hasReceivedData = true))
  // Safari before 16 doesn't support `AbortSignal.timeout()` and uses its default timeout.
  const signal = AbortSignal.timeout?.(CHECK_TIMEOUT)
  try {
    const {status} = await fetch(connectivityAddress, {cache: 'no-store', signal})
    return status === 204 ? 'success' : 'failure'
  } catch {
    return signal?.aborted && hasReceivedData ? 'late' : 'failure'
  } finally {
    unsubscribe()
  }
}

async function runCheck() {
  const answer = navigator.onLine ? await requestConnectivityUrl() : 'failure'
  report(answer !== 'failure')
  clearTimeout(next)
  if (changes.hasListeners) next = setTimeout(answer === 'failure' ? checkNow : checkWhileVisible, CHECK_INTERVALS[answer])
}

const checkNow = () => (pendingCheck ??= runCheck().finally(() => (pendingCheck = undefined)))

/**
 * Checks the connection only if the tab is visible. After a failed check, `runCheck` schedules `checkNow` instead, because audio
 * in a hidden tab may need the connection.
 */
function checkWhileVisible() {
  if (appState.getCurrent() === 'active' && changes.hasListeners) void checkNow()
}

appState.onChange(checkWhileVisible)
window.addEventListener('online', checkNow)
window.addEventListener('offline', () => report(false))

export const network: Network = {
  fetch: async () => {
    await checkNow()
    return read()
  },
  onChange: listener => {
    // Reports the last known state first. If the check shows that it is outdated, the listener is called again.
    queueMicrotask(() => listener(read()))
    void checkNow()
    return changes.subscribe(listener)
  },
}
