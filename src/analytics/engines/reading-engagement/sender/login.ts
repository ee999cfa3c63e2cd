import type {CollectorConfig} from '#/analytics/engines/reading-engagement/collector/collector-config'

import {type IssuedCredentials, readCredentials} from './credentials'

const USER = 'testuser'

interface Reply {
  StreamName?: string
  Credentials?: IssuedCredentials
}

async function fetchLoginToken({LX_API_ENDPOINT, LX_API_TOKEN, tag}: CollectorConfig) {
  const address = `${LX_API_ENDPOINT}/login/gettoken/${USER}?lxtag=${encodeURIComponent(tag)}`
  const response = await fetch(address, {headers: {'X-LX-AppAuth': LX_API_TOKEN}})
  if (!response.ok) throw new Error(`LX API request failed with status ${response.status}`)
  return (await response.json()) as Reply | null
}

/** Requests temporary credentials for sending records, and stores the name of the data stream in `config`. */
export async function login(config: CollectorConfig) {
  const reply = await fetchLoginToken(config)
  if (!reply) throw new Error('LX API: response body is missing')
  const {StreamName, Credentials} = reply
  if (!StreamName || !Credentials) throw new Error('LX API: response body is missing required fields')
  config.streamName = StreamName
  return readCredentials(Credentials)
}
