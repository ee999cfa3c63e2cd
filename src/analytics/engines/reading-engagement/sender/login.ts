import type {CollectorConfig} from '#/analytics/engines/reading-engagement/collector/collector-config'

import {type IssuedCredentials, parseCredentials} from './credentials'

const USER = 'testuser'

interface LoginResponse {
  StreamName?: string
  Credentials?: IssuedCredentials
}

async function fetchLoginToken({LX_API_ENDPOINT, LX_API_TOKEN, tag}: CollectorConfig) {
  const url = `${LX_API_ENDPOINT}/login/gettoken/${USER}?lxtag=${encodeURIComponent(tag)}`
  const response = await fetch(url, {headers: {'X-LX-AppAuth': LX_API_TOKEN}})
  if (!response.ok) throw new Error(`LX API request failed with status ${response.status}`)
  return (await response.json()) as LoginResponse | null
}

/** Requests temporary credentials for sending records, and stores the name of the data stream in `config`. */
export async function login(config: CollectorConfig) {
  const loginResponse = await fetchLoginToken(config)
  if (!loginResponse) throw new Error('LX API: response body is missing')
  const {StreamName, Credentials} = loginResponse
  if (!StreamName || !Credentials) throw new Error('LX API: response body is missing required fields')
  config.streamName = StreamName
  return parseCredentials(Credentials)
}
