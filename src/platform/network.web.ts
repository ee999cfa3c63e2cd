import {appState} from './app-state'
import {connectivityAddress} from './connectivity-address'
import type {Network, NetworkState} from './network.types'
import {receivedData} from './received-data'
import {createEmitter} from './subscription'

type Connection = {type?: string; effectiveType?: string}

const KINDS = ['cellular', 'wifi', 'bluetooth', 'ethernet', 'wimax', 'other'] as const

const PATIENCE = 10_000
const LOOK_AGAIN_AFTER = {success: 60_000, failure: 5000, late: 5000}

const changes = createEmitter<NetworkState>()
let isReachable = navigator.onLine
let looking: Promise<void> | undefined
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

let told = read()

function tell(reachable: boolean) {
  isReachable = reachable
  const state = read()
  const isNews = state.isConnected !== told.isConnected || state.isInternetReachable !== told.isInternetReachable
  told = state
  if (isNews) changes.emit(state)
}

/**
 * Requests the connectivity URL, because browsers only report whether the device is connected to a network. During a download on
 * a slow connection, this request may time out although the internet is reachable. The result is then "late".
 */
async function askAddress(): Promise<'success' | 'failure' | 'late'> {
  let hasHeard = false
  const stopHearing = receivedData.subscribe(() => void (hasHeard = true))
  // Safari before 16 doesn't support `AbortSignal.timeout()` and uses its default timeout.
  const signal = AbortSignal.timeout?.(PATIENCE)
  try {
    const {status} = await fetch(connectivityAddress, {cache: 'no-store', signal})
    return status === 204 ? 'success' : 'failure'
  } catch {
    return signal?.aborted && hasHeard ? 'late' : 'failure'
  } finally {
    stopHearing()
  }
}

async function tryAddress() {
  const answer = navigator.onLine ? await askAddress() : 'failure'
  tell(answer !== 'failure')
  clearTimeout(next)
  if (changes.hasListeners) next = setTimeout(answer === 'failure' ? look : lookWhileSeen, LOOK_AGAIN_AFTER[answer])
}

const look = () => (looking ??= tryAddress().finally(() => (looking = undefined)))

/**
 * Skips the check in hidden tabs. A failed check is repeated by `look()` even there, because audio may be playing and needs the
 * connection.
 */
function lookWhileSeen() {
  if (appState.getCurrent() === 'active' && changes.hasListeners) void look()
}

appState.onChange(lookWhileSeen)
window.addEventListener('online', look)
window.addEventListener('offline', () => tell(false))

export const network: Network = {
  fetch: async () => {
    await look()
    return read()
  },
  onChange: listener => {
    // Reports the last known state first. If the check shows that it is outdated, the listener is called again.
    queueMicrotask(() => listener(read()))
    void look()
    return changes.subscribe(listener)
  },
}
