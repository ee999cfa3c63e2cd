import type {Network, NetworkState} from './network.types'

type Connection = {type?: string; effectiveType?: string}

const KINDS = ['cellular', 'wifi', 'bluetooth', 'ethernet', 'wimax', 'other'] as const

const read = (): NetworkState => {
  const {type, effectiveType}: Connection = (navigator as {connection?: Connection}).connection ?? {}
  const isConnected = navigator.onLine
  // Most browsers don't tell the kind; what waits for a wireless network shouldn't wait for ever there.
  const kind = KINDS.find(known => known === type) ?? 'wifi'
  const generation = (['2g', '3g', '4g'] as const).find(known => known === effectiveType) ?? null
  return {
    isConnected,
    isInternetReachable: isConnected,
    type: isConnected ? kind : 'none',
    details: kind === 'cellular' ? {cellularGeneration: generation} : null,
  }
}

export const network: Network = {
  fetch: async () => read(),
  onChange: listener => {
    const report = () => listener(read())
    queueMicrotask(report)
    window.addEventListener('online', report)
    window.addEventListener('offline', report)
    return () => {
      window.removeEventListener('online', report)
      window.removeEventListener('offline', report)
    }
  },
}
