const SECRET_KEY = /passw(or)?d|token|secret|credential|cookie|authori[sz]ation|session[ _-]?id|accesskey/i
/** A download token names a list of editions; what a token is for says nothing of the token. */
const HARMLESS_KEY = /download_?tokens?$|token_?(resource|name|expiry)/i
const MASK = '***'
const EMAIL = /[\w.+-]{1,64}@[\w-]+(?:\.[\w-]+)+/g

/** Addresses carry tokens and signatures behind their path. */
export const withoutQueries = (text: string) => text.replace(/:\/\/[^\s"'<>]*/g, address => address.replace(/[?#].*/s, ''))

/**
 * A copy that a transport can carry and anybody may read: values under keys that name a secret and e-mail addresses
 * are masked, links lose their queries, circles are cut, and what JSON can't hold becomes text.
 */
export function maskSecrets(value: unknown): unknown {
  return copy(value, [])
}

function copy(value: unknown, parents: object[]): unknown {
  if (typeof value === 'function' || typeof value === 'symbol' || typeof value === 'bigint') return String(value)
  if (typeof value === 'string') return withoutQueries(value).replace(EMAIL, MASK)
  if (typeof value !== 'object' || value === null) return value
  if (parents.includes(value)) return '[circular]'
  if (value instanceof Error) return {name: value.name, message: withoutQueries(value.message)}
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? 'Invalid Date' : value.toISOString()
  const path = [...parents, value]
  if (Array.isArray(value)) return value.map(item => copy(item, path))
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [key, isSecret(key, member) ? MASK : copy(member, path)]),
  )
}

/** Flags and counts say nothing secret, and absent values are worth seeing. */
const isSecret = (key: string, value: unknown) =>
  SECRET_KEY.test(key) &&
  !HARMLESS_KEY.test(key) &&
  value !== undefined &&
  value !== null &&
  value !== '' &&
  typeof value !== 'boolean'
