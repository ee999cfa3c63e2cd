type Fields = Record<string, unknown>

const isRecord = (value: unknown): value is Fields => Object.prototype.toString.call(value) === '[object Object]'

/** A list or a record that comes in place of something else is damaged. */
const isOfAnotherKind = (value: unknown, earlier: unknown) =>
  (isRecord(earlier) && !isRecord(value)) || (Array.isArray(earlier) && !Array.isArray(value))

/**
 * Lays a record over another one, to any depth. It runs before the first screen, so it copies only the records on the way
 * to a change and shares all others.
 */
export function layOver<Value extends object>(base: Value, layer: object = {}): Value {
  const result = {...base} as Fields
  for (const [name, value] of Object.entries(layer)) {
    const earlier = result[name]
    if (value === undefined || isOfAnotherKind(value, earlier)) continue
    result[name] = isRecord(earlier) && isRecord(value) ? layOver(earlier, value) : value
  }
  return result as Value
}
