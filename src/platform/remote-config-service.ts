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
type StoredState = {fetchedAt: number; environment: string; fetched: Values; active: Values}

const STORED_KEY = 'remote-config-service'

let settings: RemoteConfigSettings = {minimumFetchIntervalMillis: 12 * 60 * 60 * 1000, fetchTimeMillis: 60_000}
let defaults: Values = {}
let storedState: StoredState = {fetchedAt: 0, environment: 'PROD', fetched: {}, active: {}}
let lastFetchStatus: RemoteConfigService['lastFetchStatus'] = 'no_fetch_yet'
let restoring: Promise<void> | undefined

const readStored = async () => {
  const text = await keyValueStore.getItem(STORED_KEY)
  if (text) storedState = {...storedState, ...(JSON.parse(text) as StoredState)}
}

const restoreOnce = () => (restoring ??= readStored().catch(() => undefined))

const updateStored = (change: Partial<StoredState>) => {
  storedState = {...storedState, ...change}
  return keyValueStore.setItem(STORED_KEY, JSON.stringify(storedState)).catch(() => undefined)
}

const fetchJson = async (url: string, signal: AbortSignal): Promise<unknown> => {
  const response = await fetch(url, {signal, ...bypassCache()})
  if (!response.ok) throw new Error(`Remote configuration request failed with status ${response.status}`)
  return response.json()
}

const requestValues = async (environment: string): Promise<Values> => {
  const url = new URL(`/remote-config?environment=${environment}`, buildSettings.API_ENDPOINT)
  const {fetchTimeMillis: timeoutMillis} = settings
  const abortController = new AbortController()
  const timer = setTimeout(() => abortController.abort(), timeoutMillis)
  const values = await fetchJson(url.href, abortController.signal).finally(() => clearTimeout(timer))
  if (typeof values !== 'object' || !values || Array.isArray(values))
    throw new Error('The remote configuration is not a JSON object')
  return Object.fromEntries(Object.entries(values).filter(([, value]) => typeof value === 'string'))
}

const getValue = (key: string): RemoteConfigValue => {
  const remoteText = storedState.active[key]
  if (remoteText !== undefined) return {text: remoteText, source: 'remote'}
  const text = defaults[key]
  return text === undefined ? {text: '', source: 'static'} : {text, source: 'default'}
}

/** Mock that requests the values from the backend's origin. */
export const remoteConfigSdk: RemoteConfigService = {
  get settings() {
    return settings
  },
  get fetchTimeMillis() {
    return storedState.fetchedAt
  },
  get lastFetchStatus() {
    return lastFetchStatus
  },
  setSettings: async change => void (settings = {...settings, ...change}),
  setDefaults: async values => {
    defaults = values
    await restoreOnce()
  },
  fetch: async expirySeconds => {
    await restoreOnce()
    const environment = (await readUserProperties()).remoteConfigEnvironment ?? 'PROD'
    const expiryMillis = expirySeconds === undefined ? settings.minimumFetchIntervalMillis : expirySeconds * 1000
    // If the clock was set back after the last fetch, that fetch seems to be in the future. Without `Math.abs()`, there might be
    // no further fetch for years.
    const millisSinceFetch = Math.abs(Date.now() - storedState.fetchedAt)
    const isSameEnvironment = environment === storedState.environment
    if (isSameEnvironment && millisSinceFetch < expiryMillis) return
    try {
      await updateStored({fetched: await requestValues(environment), environment, fetchedAt: Date.now()})
      lastFetchStatus = 'success'
    } catch (error) {
      lastFetchStatus = 'failure'
      throw error
    }
  },
  activate: async () => {
    await restoreOnce()
    const hasChanged = JSON.stringify(storedState.fetched) !== JSON.stringify(storedState.active)
    if (hasChanged) await updateStored({active: storedState.fetched})
    return hasChanged
  },
  getValue,
  getAll: () => {
    const keys = Object.keys({...defaults, ...storedState.active})
    return Object.fromEntries(keys.map(key => [key, getValue(key)]))
  },
}
