import {keyValueStore} from './key-value-store'
import {recordedCalls} from './recorded-calls'

type PrivacyStatus = 'optedin' | 'optedout' | 'unknown'

type ExperiencePlatform = {
  isAvailable: boolean
  setLogLevel: (level: string) => void
  init: (appId: string) => Promise<void>
  setPrivacyStatus: (status: PrivacyStatus) => Promise<void>
  sendEvent: (event: {xdmData: Record<string, unknown>; data?: Record<string, unknown>}) => Promise<void>
  /** The visitor's id as "name=value" pairs to append to a URL. Empty unless the user has opted in to tracking. */
  getUrlVariables: () => Promise<string>
  getVisitorId: () => Promise<string>
  /** Appends the visitor's id to the URL of a web page. Returns the URL unchanged if the visitor has no id. */
  appendVisitorInfoForURL: (url: string) => Promise<string>
}

const STORED_KEY = 'experience-platform-visitor'

const record = (operation: string, ...values: unknown[]) =>
  recordedCalls.addAnalyticsCall('experience platform', operation, ...values)

const createVisitorId = () => Array.from({length: 38}, () => Math.floor(Math.random() * 10)).join('')

const getVisitorId = async () => (await keyValueStore.getItem(STORED_KEY).catch(() => null)) ?? ''

async function getUrlVariables() {
  const visitorId = await getVisitorId()
  if (!visitorId) return ''
  const timestampSeconds = Math.floor(Date.now() / 1000)
  return `adobe_mc=${encodeURIComponent(`TS=${timestampSeconds}|MCMID=${visitorId}`)}`
}

/** Mock that records all calls. A visitor has an id only while they are opted in to tracking. */
export const experiencePlatform: ExperiencePlatform = {
  isAvailable: true,
  setLogLevel: level => record('setLogLevel', level),
  init: async appId => record('init', appId),
  setPrivacyStatus: async status => {
    record('setPrivacyStatus', status)
    if (status !== 'optedin') await keyValueStore.removeItem(STORED_KEY)
    else if (!(await getVisitorId())) await keyValueStore.setItem(STORED_KEY, createVisitorId())
  },
  sendEvent: async event => record('sendEvent', event),
  getUrlVariables,
  getVisitorId,
  appendVisitorInfoForURL: async url => {
    const visitorVariables = await getUrlVariables()
    if (!visitorVariables) return url
    const [urlWithoutFragment = '', ...fragment] = url.split('#')
    const separator = urlWithoutFragment.includes('?') ? '&' : '?'
    return [urlWithoutFragment + separator + visitorVariables, ...fragment].join('#')
  },
}
