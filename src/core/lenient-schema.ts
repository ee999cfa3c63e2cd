import {isRecord} from '#/core/store/lay-over'

/** Gives what can be used of a value that was received or stored; nothing where it isn't of its kind. */
export type Read<Value> = (value: unknown) => Value | undefined

type Members<Value> = {[Name in keyof Value]?: Read<Value[Name]>}

export const text: Read<string> = value => (typeof value === 'string' ? value : undefined)

export const webAddress: Read<string> = value =>
  typeof value === 'string' && /^https?:\/\/[^/]/i.test(value) ? value : undefined

/** Ids of digits alone may come as numbers. */
export const textOrNumber: Read<string> = value => (typeof value === 'number' ? String(value) : text(value))

/** Ids that are numbers may come as texts; sent back like that, a backend refuses them. */
export const numericId: Read<number> = value => {
  const id = Number(plain(value))
  return Number.isSafeInteger(id) && id > 0 ? id : undefined
}

/** What can be written as it is. */
export const plain = <Value extends string | number>(value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? (value as Value) : undefined

/** An entry that is none costs itself alone. */
export const listOf =
  <Entry>(read: Read<Entry>) =>
  (value: unknown) =>
    Array.isArray(value) ? value.flatMap(entry => read(entry) ?? []) : undefined

/** So does a named member that isn't of its kind. All others stay as they are. */
export const record =
  <Value extends object>(members: Members<Value> = {}) =>
  (value: unknown) =>
    isRecord(value) ? (withMembers(value, Object.entries(members)) as Value) : undefined

/** A record whose names are ids. */
export const mapOf =
  <Entry>(read: Read<Entry>) =>
  (value: unknown) =>
    isRecord(value)
      ? (withMembers(
          value,
          Object.keys(value).map(id => [id, read]),
        ) as Record<string, Entry>)
      : undefined

/** The same record where all is well: it may hold thousands of editions. */
function withMembers(value: Record<string, unknown>, members: [string, unknown][]) {
  let result = value
  for (const [name, read] of members) {
    const usable = (read as Read<unknown>)(value[name])
    if (usable === value[name]) continue
    if (result === value) result = {...value}
    if (usable === undefined) delete result[name]
    else result[name] = usable
  }
  return result
}
