/*
 * Wraps `fetch` so that tests can call a running sandbox with valid default headers and device
 * fields. Session calls go through `inSession`, which builds on `call`. Both spread the caller's
 * values last, so a test can override a single default.
 */
import type {Sandbox} from '#sandbox/server'

/** Test helpers that send the same requests to the backend as the app. */

const headers = {
  'Content-Type': 'application/json',
  'x-api-key': `zkm-zkq${'-'.repeat(18)}`,
  'App-Config-Version': 'DEFAULT',
  'Client-Identifier': 'ZKM-ZKQ',
}

const device = {
  Brand: 'Acme',
  Device: 'phone',
  DeviceReference: 'device-1',
  Model: 'One',
  OsVersion: '16',
  Version: '1.0.0',
}

export function createBackendClient(sandbox: Sandbox) {
  async function call(path: string, body?: unknown, more = {}) {
    // The presence of a body selects the method: `call(path)` sends a GET, `call(path, {})` a
    // POST.
    const init = {method: body ? 'POST' : 'GET', headers: {...headers, ...more}, body: body ? JSON.stringify(body) : undefined}
    const reply = await fetch(`${sandbox.url}zkm-zkq/${path}`, init)
    const text = await reply.text()
    // Error replies don't throw; tests check `status` themselves.
    return {
      status: reply.status,
      headers: reply.headers,
      body: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text,
    }
  }
  const inSession = (name: string, body: object) => call(`Session/SessionService.svc/json/${name}`, {...device, ...body})
  return {call, inSession, openSession: (body = {}) => inSession('OpenSession/v2', {UserId: 0, ...body})}
}
