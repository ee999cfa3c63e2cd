import {Refusal} from './handler'

type Check = (value: unknown) => string | undefined

const expected = (what: string, holds: (value: unknown) => boolean): Check => {
  return value => (holds(value) ? undefined : `expected ${what}, got ${JSON.stringify(value)}`)
}

export const text = expected('a non-empty string', value => typeof value === 'string' && value !== '')
export const anyText = expected('a string', value => typeof value === 'string')
export const number = expected('a number', value => typeof value === 'number' && Number.isFinite(value))
export const truth = expected('true or false', value => typeof value === 'boolean')
export const list = expected('an array', Array.isArray)
export const date = expected(
  'an ISO 8601 date-time',
  value => typeof value === 'string' && /^\d{4}-\d\d-\d\dT/.test(value) && !Number.isNaN(Date.parse(value)),
)
export const digits = expected('a decimal number, as a number or a string', value => /^\d+$/.test(String(value)))

export const oneOf = (...values: unknown[]) =>
  expected(values.map(value => JSON.stringify(value)).join(' or '), value => values.includes(value))

export const optional =
  (check: Check): Check =>
  value =>
    value === undefined || value === null ? undefined : check(value)

export const record =
  (fields: Record<string, Check>): Check =>
  value =>
    problemsOf(value, fields).join('; ') || undefined

function problemsOf(value: unknown, fields: Record<string, Check>): string[] {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return ['expected a JSON object']
  const given = value as Record<string, unknown>
  return [
    ...Object.entries(fields).flatMap(([name, check]) => {
      const problem = check(given[name])
      return problem ? [`${name}: ${problem}`] : []
    }),
    ...Object.keys(given).flatMap(name => (name in fields ? [] : [`${name}: unknown field`])),
  ]
}

/** Throws a `Refusal` that lists all fields that are wrong, missing or unknown. */
export function expectFields(what: string, value: unknown, fields: Record<string, Check>) {
  const problems = problemsOf(value, fields)
  if (problems.length) throw new Refusal(400, {error: `${what} is invalid.`, problems})
  return value as Record<string, unknown>
}
