import type {ErrorCode} from '#/backend/errors/catalogue'
import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {createHttpClient} from '#/backend/requests/http-client'
import {addApiKeyHeader, camelizeKeys, pascalizeKeys} from '#/backend/requests/interceptors'
import {NUM_RETRIES} from '#/core/constants'

/** Data with which this device registers for push notifications. */
export interface DeviceRegistration {
  userId: number
  allowTextNotifications: boolean
  allowNewsStandNotifications: boolean
  deviceReference: string
  providers: {providerType: string; pushToken: string; optins: string[]}[]
}

const REGISTRATION_FAILED: ErrorCode = 'D08001'

const client = createHttpClient({
  requestInterceptors: [pascalizeKeys, addApiKeyHeader],
  responseInterceptors: [camelizeKeys],
  retries: NUM_RETRIES,
})

export async function registerDeviceTokenWithPayload(body: DeviceRegistration) {
  const url = `${getBaseUrl()}Newsstand/Newsstandservice.svc/Register_DeviceToken/v2`
  try {
    await client.send({method: 'POST', url, body, acceptsTextResponse: true})
  } catch (error) {
    throw new TError(REGISTRATION_FAILED, error)
  }
}
