import type {Answer, Call} from '#sandbox/http/exchange'
import {notFound, Refusal} from '#sandbox/http/exchange'

/** The tenant in the base address: client and brand, and perhaps an environment such as "uat". */
const tenant = /^zkm-[a-z]+(-[a-z]+)?$/

export function baseAddress({origin, params}: Call) {
  if (!tenant.test(params.tenant ?? '')) throw notFound(`tenant "${params.tenant}"`)
  return `${origin}/${params.tenant}/`
}

function expectHeaders(call: Call, expected: Record<string, RegExp>) {
  const problems = Object.entries(expected).flatMap(([name, pattern]) => {
    const value = String(call.headers[name] ?? '')
    return pattern.test(value) ? [] : [`${name}: ${value ? `unexpected value ${JSON.stringify(value)}` : 'missing'}`]
  })
  if (problems.length) throw new Refusal(400, {error: 'The headers are not as agreed.', problems})
}

const common = {'x-api-key': /^zkm-[a-z]+.{18}$/, 'app-config-version': /./}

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
    expectHeaders(call, {...common, 'client-identifier': /^ZKM-[A-Z]+$/})
    return answer(call)
  }
