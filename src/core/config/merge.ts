import {isRecord} from '#/core/store/merge-objects'

type Fields = Record<string, unknown>

const copyValue = (value: unknown): unknown =>
  Array.isArray(value) ? value.map(copyValue) : isRecord(value) ? mergeLayer({}, value) : value

/** Adds the values of `layer` to `target`, which it changes. */
const mergeLayer = (target: Fields, layer: Fields): Fields => {
  for (const [key, value] of Object.entries(layer)) {
    const current = target[key]
    // Undefined doesn't overwrite an existing value. A new key is still added, so that the result contains it.
    if (value === undefined) target[key] = current
    else target[key] = isRecord(value) && isRecord(current) ? mergeLayer(current, value) : copyValue(value)
  }
  return target
}

/**
 * Merges objects recursively into a new one. Arrays are replaced, not merged. Undefined values don't overwrite anything. The
 * arguments aren't changed.
 */
export const mergeLayers = <Value extends object>(base: Value, ...layers: object[]): Value =>
  [base, ...layers].reduce<Fields>((merged, layer) => mergeLayer(merged, layer as Fields), {}) as Value
