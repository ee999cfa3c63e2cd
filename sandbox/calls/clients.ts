import type {Answer, Call} from '#sandbox/http/exchange'
import {notFound, Refusal} from '#sandbox/http/exchange'

/** The tenant in the base address: client and brand, and perhaps an environment such as "uat". */
const tenant = /^[a-z]+-[a-z]+(-[a-z]+)?$/

export function baseAddress({origin, params}: Call) {
  if (!tenant.test(params.tenant ?? '')) throw notFound(`tenant "${params.tenant}"`)
  return `${origin}/${params.tenant}/`
}

/** Tells a page of the site that the showcase shows it, where nothing else does. */
export const pageQuery = ({params}: Call) => (params.tenant?.endsWith('-live') ? '?showcase' : '')

function expectHeaders(call: Call, expected: Record<string, RegExp>) {
  const problems = Object.entries(expected).flatMap(([name, pattern]) => {
    const value = String(call.headers[name] ?? '')
    return pattern.test(value) ? [] : [`${name}: ${value ? `unexpected value ${JSON.stringify(value)}` : 'missing'}`]
  })
  if (problems.length) throw new Refusal(400, {error: 'The headers are not as agreed.', problems})
}

const common = {'x-api-key': /^[a-z]+-[a-z]+.{18}$/, 'app-config-version': /./}

/** Calls of the session service. */
export const fromSessionClient =
  (answer: Answer): Answer =>
  call => {
    baseAddress(call)
    expectHeaders(call, common)
    return answer(call)
  }

/** Calls of the data service, which also names the client. */
export const fromDataClient =
  (answer: Answer): Answer =>
  call => {
    baseAddress(call)
    expectHeaders(call, {...common, 'client-identifier': /^[A-Z]+-[A-Z]+$/})
    return answer(call)
  }

/** Calls about what a reader saves: they tell of the device and its reader, and carry no version of the configuration. */
export const fromMarkerClient =
  (answer: Answer): Answer =>
  call => {
    baseAddress(call)
    expectHeaders(call, {
      'x-api-key': common['x-api-key'],
      'orb-platform': /./,
      'orb-platform-version': /./,
      'orb-device-family': /^(android|ios)$/,
      'orb-user-id': /^\d+$/,
      'orb-session-id': /./,
      'orb-subscription-id': /^\d+$/,
      'orb-client-identifier': /^[A-Z]+-[A-Z]+$/,
      'orb-trace-id': /^[\da-f-]{36}$/,
    })
    return answer(call)
  }
