import {isRecord} from '#/core/store/lay-over'

type Fields = Record<string, unknown>

const copy = (value: unknown): unknown => (Array.isArray(value) ? value.map(copy) : isRecord(value) ? lay({}, value) : value)

const lay = (target: Fields, layer: Fields): Fields => {
  for (const [key, value] of Object.entries(layer)) {
    const current = target[key]
    if (value === undefined) target[key] = current
    else target[key] = isRecord(value) && isRecord(current) ? lay(current, value) : copy(value)
  }
  return target
}

/**
 * Lays records over one another into a new one. Records merge key by key to any depth; a list replaces the earlier list
 * whole; a value that is absent clears nothing. The layers themselves stay as they are.
 */
export const mergeLayers = <Value extends object>(base: Value, ...layers: object[]): Value =>
  [base, ...layers].reduce<Fields>((merged, layer) => lay(merged, layer as Fields), {}) as Value
