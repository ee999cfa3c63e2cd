import type {CollectorConfig} from '#/analytics/engines/reading-engagement/collector/collector-config'
import type {TimeLogRecord} from '#/analytics/engines/reading-engagement/collector/time-log.types'
import {putDataRecords} from '#/platform/data-stream'
import {createUuid} from '#/platform/uuid'

import {type Credentials, needsRefresh} from './credentials'
import {login} from './login'

/** Maximum number of records per request. */
const MAX_RECORDS = 20

const splitIntoGroups = (records: TimeLogRecord[]) =>
  Array.from({length: Math.ceil(records.length / MAX_RECORDS)}, (_, index) =>
    records.slice(index * MAX_RECORDS, (index + 1) * MAX_RECORDS),
  )

/** Sends records to the analytics server. Without credentials, `send` rejects, and calls `restart` after several attempts. */
export function createSender(config: CollectorConfig, restart: () => void) {
  let credentials: Credentials | undefined
  let failedAttempts = 0

  async function sendGroup(group: TimeLogRecord[], name: string, groupCredentials: Credentials) {
    const stream = {endpoint: `${config.AWS_KINESIS_ENDPOINT}/`, region: config.AWS_REGION, name, credentials: groupCredentials}
    const records = group.map(record => ({data: JSON.stringify(record), partitionKey: createUuid()}))
    const isAccepted = await putDataRecords(stream, records)
    return group.filter((_, index) => isAccepted[index]).map(({eventID}) => eventID)
  }

  return {
    async setUp() {
      if (!config.AWS_KINESIS_ENDPOINT) throw new Error('Kinesis endpoint needs to be set')
      credentials ??= await login(config)
    },

    /**
     * Returns the ids of the records that the server has accepted. All other records may be sent again. Rejects if there is no
     * response.
     */
    async send(records: TimeLogRecord[]) {
      if (!credentials) {
        failedAttempts++
        if (failedAttempts >= config.MAX_ERROR_COUNT_BEFORE_REINIT) {
          failedAttempts = 0
          restart()
        }
        throw new Error('Initialze kinesis before sending')
      }
      if (needsRefresh(credentials)) credentials = await login(config)
      const {streamName = ''} = config
      const currentCredentials = credentials
      const requests = splitIntoGroups(records).map(group => sendGroup(group, streamName, currentCredentials))
      const results = await Promise.allSettled(requests)
      if (results.every(({status}) => status === 'rejected')) throw new Error('Failed to send records to the data stream')
      return results.flatMap(result => (result.status === 'fulfilled' ? result.value : []))
    },
  }
}
