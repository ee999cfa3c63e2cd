import type {Handler, Call} from '#sandbox/http/handler'
import {notFound, Refusal} from '#sandbox/http/handler'

/** The tenant in the base URL: client and brand, optionally followed by an environment, such as `zkm-zkq-uat`. */
const tenant = /^[a-z]+-[a-z]+(-[a-z]+)?$/

export function baseAddress({origin, params}: Call) {
  if (!tenant.test(params.tenant ?? '')) throw notFound(`tenant "${params.tenant}"`)
  return `${origin}/${params.tenant}/`
}

/**
 * Query string for pages that the showcase app opens. It tells the page that the showcase app displays it, because some pages
 * can't detect this themselves.
 */
export const pageQuery = ({params}: Call) => (params.tenant?.endsWith('-live') ? '?showcase' : '')

function expectHeaders(call: Call, expected: Record<string, RegExp>) {
  const problems = Object.entries(expected).flatMap(([name, pattern]) => {
    const value = String(call.headers[name] ?? '')
    return pattern.test(value) ? [] : [`${name}: ${value ? `unexpected value ${JSON.stringify(value)}` : 'missing'}`]
  })
  if (problems.length) throw new Refusal(400, {error: 'The headers are invalid.', problems})
}

const common = {'x-api-key': /^[a-z]+-[a-z]+.{18}$/, 'app-config-version': /./}

/** Checks the headers of requests to the session service. */
export const withSessionHeaders =
  (answer: Handler): Handler =>
  call => {
    baseAddress(call)
    expectHeaders(call, common)
    return answer(call)
  }

/** Checks the headers of requests to the data service, which must also contain a client identifier. */
export const withDataHeaders =
  (answer: Handler): Handler =>
  call => {
    baseAddress(call)
    expectHeaders(call, {...common, 'client-identifier': /^[A-Z]+-[A-Z]+$/})
    return answer(call)
  }

/**
 * Checks the headers of requests for saved articles. These headers describe the device and the user, but contain no configuration
 * version.
 */
export const withMarkerHeaders =
  (answer: Handler): Handler =>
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
