const SECRET_KEY = /passw(or)?d|token|secret|credential|cookie|authori[sz]ation|session[ _-]?id|accesskey/i
/** Download tokens identify a list of editions and aren't secret. Neither are the name, resource and expiry of a token. */
const HARMLESS_KEY = /download_?tokens?$|token_?(resource|name|expiry)/i
const MASK = '***'
const EMAIL = /[\w.+-]{1,64}@[\w-]+(?:\.[\w-]+)+/g

/** Removes queries and fragments from URLs, as they can contain tokens and signatures. */
export const removeQueries = (text: string) => text.replace(/:\/\/[^\s"'<>]*/g, url => url.replace(/[?#].*/s, ''))

const maskText = (text: string) => removeQueries(text).replace(EMAIL, MASK)

/**
 * Returns a copy that is safe to log and can be serialized. Masks e-mail addresses and the values of keys that suggest a secret,
 * removes the queries of URLs, and replaces circular references.
 */
export function maskSecrets(value: unknown): unknown {
  return copyMasked(value, [])
}

function copyMasked(value: unknown, parents: object[]): unknown {
  if (typeof value === 'function' || typeof value === 'symbol' || typeof value === 'bigint') return String(value)
  if (typeof value === 'string') return maskText(value)
  if (typeof value !== 'object' || value === null) return value
  if (parents.includes(value)) return '[circular]'
  if (value instanceof Error) return {name: value.name, message: maskText(value.message)}
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? 'Invalid Date' : value.toISOString()
  const path = [...parents, value]
  if (Array.isArray(value)) return value.map(item => copyMasked(item, path))
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [key, isSecret(key, member) ? MASK : copyMasked(member, path)]),
  )
}

/** Booleans aren't secret, and missing values are useful in a log. */
function isSecret(key: string, value: unknown) {
  const isMissing = value === undefined || value === null || value === ''
  return SECRET_KEY.test(key) && !HARMLESS_KEY.test(key) && !isMissing && typeof value !== 'boolean'
}
