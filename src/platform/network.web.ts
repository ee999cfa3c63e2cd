import {appState} from './app-state'
import {arrivals} from './arrivals'
import {connectivityAddress} from './connectivity-address'
import type {Network, NetworkState} from './network.types'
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
  // Most browsers don't tell the kind; what waits for a wireless network shouldn't wait for ever there.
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
 * A browser knows only whether there is a network, not whether that leads anywhere; a login page answers too. On a slow line
 * the question waits behind the files of an edition: as long as those come, no answer in time says nothing.
 */
async function askAddress(): Promise<'success' | 'failure' | 'late'> {
  let hasHeard = false
  const stopHearing = arrivals.subscribe(() => void (hasHeard = true))
  // Safari before 16 ends the wait in its own time.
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

/** In a hidden tab a lost connection is no news to anybody. One that comes back is: something may play there. */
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
    // Nobody waits for the first look: it corrects what is told at once.
    queueMicrotask(() => listener(read()))
    void look()
    return changes.subscribe(listener)
  },
}
