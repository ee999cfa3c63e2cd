type Fields = Record<string, unknown>

export const isRecord = (value: unknown): value is Fields => Object.prototype.toString.call(value) === '[object Object]'

/**
 * Merges `layer` into `base` recursively. Skips values that `isUsable` rejects.
 * Copies only the objects that change, because this function runs before the first screen is displayed and must be fast.
 */
export function mergeObjects<Value extends object>(
  base: Value,
  layer: object = {},
  isUsable: (value: unknown, earlier: unknown) => boolean = () => true,
): Value {
  const result = {...base} as Fields
  for (const [name, value] of Object.entries(layer)) {
    const earlier = result[name]
    if (value === undefined || !isUsable(value, earlier)) continue
    result[name] = isRecord(earlier) && isRecord(value) ? mergeObjects(earlier, value, isUsable) : value
  }
  return result as Value
}
