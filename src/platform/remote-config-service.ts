import {readUserProperties} from './app-analytics'
import {buildSettings} from './build-settings'
import {bypassCache} from './bypass-cache'
import {keyValueStore} from './key-value-store'

type RemoteConfigValue = {text: string; source: 'remote' | 'default' | 'static'}

/** `fetchTimeMillis` is the timeout of a fetch. */
type RemoteConfigSettings = {minimumFetchIntervalMillis: number; fetchTimeMillis: number}

export type RemoteConfigService = {
  readonly settings: RemoteConfigSettings
  setSettings: (settings: Partial<RemoteConfigSettings>) => Promise<void>
  setDefaults: (defaults: Record<string, string>) => Promise<void>
  /** Does nothing if the last fetch was less than `expirySeconds` ago. The default is the minimum fetch interval. */
  fetch: (expirySeconds?: number) => Promise<void>
  /** Starts to use the fetched values. Resolves with true if they differ from the previous ones. */
  activate: () => Promise<boolean>
  getValue: (key: string) => RemoteConfigValue
  getAll: () => Record<string, RemoteConfigValue>
  /** Timestamp of the last successful fetch, or 0. */
  readonly fetchTimeMillis: number
  readonly lastFetchStatus: 'success' | 'failure' | 'no_fetch_yet'
}

type Values = Record<string, string>
type Stored = {fetchedAt: number; environment: string; fetched: Values; active: Values}

const STORED_KEY = 'remote-config-service'

let settings: RemoteConfigSettings = {minimumFetchIntervalMillis: 12 * 60 * 60 * 1000, fetchTimeMillis: 60_000}
let defaults: Values = {}
let stored: Stored = {fetchedAt: 0, environment: 'PROD', fetched: {}, active: {}}
let lastFetchStatus: RemoteConfigService['lastFetchStatus'] = 'no_fetch_yet'
let restored: Promise<void> | undefined

const read = async () => {
  const text = await keyValueStore.getItem(STORED_KEY)
  if (text) stored = {...stored, ...(JSON.parse(text) as Stored)}
}

const restore = () => (restored ??= read().catch(() => undefined))

const store = (change: Partial<Stored>) => {
  stored = {...stored, ...change}
  return keyValueStore.setItem(STORED_KEY, JSON.stringify(stored)).catch(() => undefined)
}

const receive = async (address: string, signal: AbortSignal): Promise<unknown> => {
  const response = await fetch(address, {signal, ...bypassCache()})
  if (!response.ok) throw new Error(`Remote configuration request failed with status ${response.status}`)
  return response.json()
}

const request = async (environment: string): Promise<Values> => {
  const address = new URL(`/remote-config?environment=${environment}`, buildSettings.API_ENDPOINT)
  const limit = new AbortController()
  const timer = setTimeout(() => limit.abort(), settings.fetchTimeMillis)
  const values = await receive(address.href, limit.signal).finally(() => clearTimeout(timer))
  if (typeof values !== 'object' || !values || Array.isArray(values))
    throw new Error('The remote configuration is not a JSON object')
  return Object.fromEntries(Object.entries(values).filter(([, value]) => typeof value === 'string'))
}

const getValue = (key: string): RemoteConfigValue => {
  const remote = stored.active[key]
  if (remote !== undefined) return {text: remote, source: 'remote'}
  const text = defaults[key]
  return text === undefined ? {text: '', source: 'static'} : {text, source: 'default'}
}

/** Mock that requests the values from the backend's origin. */
export const remoteConfigService: RemoteConfigService = {
  get settings() {
    return settings
  },
  get fetchTimeMillis() {
    return stored.fetchedAt
  },
  get lastFetchStatus() {
    return lastFetchStatus
  },
  setSettings: async change => void (settings = {...settings, ...change}),
  setDefaults: async values => {
    defaults = values
    await restore()
  },
  fetch: async expirySeconds => {
    await restore()
    const environment = (await readUserProperties()).remoteConfigEnvironment ?? 'PROD'
    const expiry = expirySeconds === undefined ? settings.minimumFetchIntervalMillis : expirySeconds * 1000
    // If the clock was set back after the last fetch, that fetch seems to be in the future. Without `Math.abs()`, there might be
    // no further fetch for years.
    if (environment === stored.environment && Math.abs(Date.now() - stored.fetchedAt) < expiry) return
    try {
      await store({fetched: await request(environment), environment, fetchedAt: Date.now()})
      lastFetchStatus = 'success'
    } catch (error) {
      lastFetchStatus = 'failure'
      throw error
    }
  },
  activate: async () => {
    await restore()
    const isNew = JSON.stringify(stored.fetched) !== JSON.stringify(stored.active)
    if (isNew) await store({active: stored.fetched})
    return isNew
  },
  getValue,
  getAll: () =>
    Object.fromEntries([...new Set([...Object.keys(defaults), ...Object.keys(stored.active)])].map(key => [key, getValue(key)])),
}
