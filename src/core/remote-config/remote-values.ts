import {FileLog} from '#/core/file-log/file-log'
import {isRecord} from '#/core/store/merge-objects'
import {remoteConfigSdk} from '#/platform/remote-config-service'

let resolveInitialization: () => void
const initialization = new Promise<void>(resolve => (resolveInitialization = resolve))

/** Call this when the remote configuration has been initialized. All getters wait for this call. */
export const completeInitialization = () => resolveInitialization()

/** Returns a value as text, or an empty string if there is none. Waits until the first fetch has succeeded or failed. */
export async function readText(key: string) {
  await initialization
  try {
    return remoteConfigSdk.getValue(key).text
  } catch (error) {
    logParseError(key, error)
    return ''
  }
}

export async function hasRemoteValues() {
  await initialization
  return Object.values(remoteConfigSdk.getAll()).some(value => value.source === 'remote')
}

export const logParseError = (key: string, error: unknown, data?: Record<string, unknown>) =>
  FileLog.error(`Remote config - Error occurred while parsing ${key} from remote config`, data, error)

/** Parses a JSON list or object. Returns undefined for empty values such as `null`, and throws if the type is wrong. */
export function parseJson<Value extends object>(text: string, kind: Value extends readonly unknown[] ? 'list' : 'record') {
  const value: unknown = JSON.parse(text)
  if (!value) return undefined
  if (typeof value !== 'object' || Array.isArray(value) !== (kind === 'list'))
    throw new Error(`Expected a JSON ${kind === 'list' ? 'array' : 'object'}`)
  return value as Value
}

type FieldType = 'text' | 'records'

/** Required fields of each list entry, and their types. */
type RequiredFields<Item> = Partial<Record<keyof Item & string, FieldType>>

const hasType = (value: unknown, type: FieldType) =>
  type === 'text' ? typeof value === 'string' : Array.isArray(value) && value.every(isRecord)

/** Removes entries without the required fields, and logs an error if there were any. */
export function removeInvalidEntries<Item extends object>(key: string, list: Item[], requiredFields: RequiredFields<Item>) {
  const fieldTypes = Object.entries<FieldType>(requiredFields as Record<string, FieldType>)
  const isValid = (item: Item) => isRecord(item) && fieldTypes.every(([name, type]) => hasType(item[name], type))
  const validEntries = list.filter(isValid)
  if (validEntries.length < list.length)
    logParseError(key, new Error(`${list.length - validEntries.length} invalid entries were ignored`))
  return validEntries
}

export const readList = <Item extends object>(key: string, fallback: Item[], requiredFields: RequiredFields<Item>) =>
  readParsed<Item[]>(key, fallback, text => {
    const list = parseJson<Item[]>(text, 'list')
    return list && removeInvalidEntries(key, list, requiredFields)
  })
export const readRecord = <Value extends object>(key: string, fallback: Value) =>
  readParsed(key, fallback, text => parseJson<Record<string, unknown>>(text, 'record') as Value | undefined)

/** Returns the fallback if the value can't be parsed. Never throws. */
async function readParsed<Value>(key: string, fallback: Value, parseText: (text: string) => Value | undefined) {
  try {
    return parseText(await readText(key)) ?? fallback
  } catch (error) {
    logParseError(key, error)
    return fallback
  }
}
