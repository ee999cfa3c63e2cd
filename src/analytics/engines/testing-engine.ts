import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {buildSettings} from '#/platform/build-settings'

import type {AnalyticsEngine} from './engine'
import {runWhenIdle} from './run-when-idle'

/** Sends every call to a test endpoint, where developers and tests can see what analytics engines receive. */
export const testingDummyAnalyticsEngine: AnalyticsEngine = {
  analyticsVendorKey: EAnalyticsVendorKey.TESTING_DUMMY,
  initialize: () => send('initialize'),
  onOpenSessionSuccess: () => send('onOpenSessionSuccess'),
  getAnalyticsUserId: () => send('getAnalyticsUserId'),
  onLoginSuccess: reference => send('onLoginSuccess', {subscriptionUserReference: String(reference)}),
  onLogout: () => send('onLogout'),
  receivedEvent: (event, state, parameters) => send('receivedEvent', {event}, {event, state, parameters}),
}

/** Events contain personal data, so they are only sent to HTTPS endpoints or to the developer's own computer. */
const SAFE_ENDPOINT = /^(https:\/\/[^/]+|http:\/\/(localhost|127\.0\.0\.1|10\.0\.2\.2)(:\d+)?)\//

/** Sends a request without waiting for the response. */
function send(method: string, query: Record<string, string> = {}, body?: unknown): undefined {
  const endpoint = buildSettings.TESTING_ANALYTICS_ENDPOINT
  if (!SAFE_ENDPOINT.test(endpoint)) return
  const url = new URL(method, endpoint)
  for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value)
  const request: RequestInit = {
    redirect: 'error',
    ...(body !== undefined && {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify(body),
    }),
  }
  runWhenIdle(() => void fetch(url.href, request).catch(() => undefined))
}
