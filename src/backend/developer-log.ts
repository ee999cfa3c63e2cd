import {createHttpClient} from '#/backend/requests/http-client'
import {appState} from '#/platform/app-state'
import {buildSettings} from '#/platform/build-settings'

const client = createHttpClient()

export const getCurrentState = () => (appState.getCurrent() === 'active' ? 'FOREGROUND' : 'BACKGROUND')

/** Headers may only contain printable ASCII characters without line breaks. */
const toHeaderValue = (value: unknown) =>
  (typeof value === 'string' ? value : JSON.stringify(value)).replace(/[^\x20-\x7e]+/g, ' ').trim()

/** Sends a status, such as a step of a login, to a debugging server, if the build settings contain its URL. Errors are ignored. */
export function sendToDebuggingServer(statusCode: string, status: Record<string, unknown>) {
  if (!buildSettings.DEVELOPER_LOG_ENDPOINT) return
  const definedEntries = Object.entries(status).filter(([, value]) => value !== undefined)
  client
    .send({
      method: 'POST',
      url: buildSettings.DEVELOPER_LOG_ENDPOINT + statusCode,
      headers: Object.fromEntries(definedEntries.map(([name, value]) => [name, toHeaderValue(value)])),
      body: status,
    })
    .catch(() => undefined)
}
