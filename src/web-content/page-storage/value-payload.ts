interface ValuePayload {
  key: string
  value: unknown
  attributes?: unknown
}

const FIELDS = ['key', 'value', 'attributes']

/** The payload must have a key, a value and optionally attributes, and no other fields. */
export function isValidPayload(payload: unknown): payload is ValuePayload {
  if (typeof payload !== 'object' || payload === null) return false
  const {key, value, attributes = {}} = payload as Partial<ValuePayload>
  return (
    typeof key === 'string' &&
    value !== undefined &&
    typeof attributes === 'object' &&
    Object.keys(payload).every(field => FIELDS.includes(field))
  )
}
