import {createHttpClient} from '#/backend/requests/http-client'
import {
  addApiKeyHeader,
  addClientHeader,
  addRemoteConfigHeader,
  camelizeKeys,
  pascalizeKeys,
} from '#/backend/requests/interceptors'
import {NUM_RETRIES} from '#/core/constants'

/** Client for the session service. */
export const sessionClient = createHttpClient({
  requestInterceptors: [pascalizeKeys, addRemoteConfigHeader, addApiKeyHeader],
  responseInterceptors: [camelizeKeys],
  retries: NUM_RETRIES,
  neverRetried: [429],
})

/** Client for the data service and the newer backend endpoints. */
export const dataClient = createHttpClient({
  requestInterceptors: [pascalizeKeys, addRemoteConfigHeader, addApiKeyHeader, addClientHeader],
  responseInterceptors: [camelizeKeys],
  retries: NUM_RETRIES,
  neverRetried: [401, 429],
})
