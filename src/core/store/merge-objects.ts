type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields => Object.prototype.toString.call(value) === '[object Object]'

/**
 * Merges `changes` into `base` recursively. Skips values that `isUsable` rejects.
 * Copies only the objects that change, because this function runs before the first screen is displayed and must be fast.
 */
export function mergeObjects<Value extends object>(
  base: Value,
  changes: object = {},
  isUsable: (value: unknown, baseValue: unknown) => boolean = () => true,
): Value {
  const result = {...base} as Fields
  for (const [name, value] of Object.entries(changes)) {
    const baseValue = result[name]
    if (value === undefined || !isUsable(value, baseValue)) continue
    result[name] = isRecord(baseValue) && isRecord(value) ? mergeObjects(baseValue, value, isUsable) : value
  }
  return result as Value
}
