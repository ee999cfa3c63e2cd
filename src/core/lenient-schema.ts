import {isRecord} from '#/core/store/merge-objects'

/** Validates a received or stored value. Returns the usable part of it, or undefined if the type is wrong. */
export type Parse<Value> = (value: unknown) => Value | undefined

type Members<Value> = {[Name in keyof Value]?: Parse<Value[Name]>}

export const text: Parse<string> = value => (typeof value === 'string' ? value : undefined)

export const webAddress: Parse<string> = value =>
  typeof value === 'string' && /^https?:\/\/[^/]/i.test(value) ? value : undefined

/** Also accepts a number, because the backend may send an id as a number. */
export const coerceToText: Parse<string> = value => (typeof value === 'number' ? String(value) : text(value))

/** Converts the id to a number, because the backend may send it as a string but only accepts numbers. */
export const numericId: Parse<number> = value => {
  const id = Number(stringOrNumber(value))
  return Number.isSafeInteger(id) && id > 0 ? id : undefined
}

/**
 * Accepts strings and numbers, and doesn't convert them. `Value` is only the type that the caller expects: with `string`, the result
 * may still be a number.
 */
export const stringOrNumber = <Value extends string | number>(value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? (value as Value) : undefined

/** Drops invalid entries and keeps the others. */
export const listOf =
  <Entry>(parseEntry: Parse<Entry>) =>
  (value: unknown) =>
    Array.isArray(value) ? value.flatMap(entry => parseEntry(entry) ?? []) : undefined

/** Removes each member whose parser in `members` rejects it. Members without a parser are kept. */
export const record =
  <Value extends object>(members: Members<Value> = {}) =>
  (value: unknown) =>
    isRecord(value) ? (parseMembers(value, Object.entries(members) as [string, Parse<unknown>][]) as Value) : undefined

/** An object whose keys are ids. Drops invalid entries. */
export const mapOf =
  <Entry>(parseEntry: Parse<Entry>) =>
  (value: unknown) => {
    if (!isRecord(value)) return undefined
    const parsers = Object.keys(value).map((id): [string, Parse<Entry>] => [id, parseEntry])
    return parseMembers(value, parsers) as Record<string, Entry>
  }

/**
 * Replaces each member with the result of its parser, or removes it if the result is undefined. Copies the object only if a
 * member changes, because copying thousands of entries is slow.
 */
function parseMembers(value: Record<string, unknown>, parsers: [string, Parse<unknown>][]) {
  let result = value
  for (const [name, parseMember] of parsers) {
    const parsedMember = parseMember(value[name])
    if (parsedMember === value[name]) continue
    if (result === value) result = {...value}
    if (parsedMember === undefined) delete result[name]
    else result[name] = parsedMember
  }
  return result
}
