import {recordedCalls} from './recorded-calls'

export type PrivacyStatus = 'optedin' | 'optedout' | 'unknown'

export type ExperiencePlatform = {
  isAvailable: boolean
  setLogLevel: (level: string) => void
  init: (appId: string) => Promise<void>
  setPrivacyStatus: (status: PrivacyStatus) => void
  sendEvent: (event: {xdmData: Record<string, unknown>; data?: Record<string, unknown>}) => Promise<void>
  getUrlVariables: () => Promise<string>
  getVisitorId: () => Promise<string>
  /** Lets a hosted page know the visitor; without an identity the address stays as it is. */
  appendVisitorInfoForURL: (url: string) => Promise<string>
}

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('experience platform', operation, ...values)

/** Stand-in that keeps what it was given and knows no visitor. */
export const experiencePlatform: ExperiencePlatform = {
  isAvailable: true,
  setLogLevel: level => record('setLogLevel', level),
  init: async appId => record('init', appId),
  setPrivacyStatus: status => record('setPrivacyStatus', status),
  sendEvent: async event => record('sendEvent', event),
  getUrlVariables: async () => '',
  getVisitorId: async () => '',
  appendVisitorInfoForURL: async url => url,
}
