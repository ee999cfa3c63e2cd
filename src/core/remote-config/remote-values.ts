import {FileLog} from '#/core/file-log/file-log'
import {isRecord} from '#/core/store/lay-over'
import {remoteConfigService} from '#/platform/remote-config-service'

let complete: () => void
const initialization = new Promise<void>(resolve => (complete = resolve))

/** Lets everybody go on who waits for a value. */
export const completeInitialization = () => complete()

/** The value's text, empty when there is none. Waits until the first fetch has ended, well or not. */
export async function readText(key: string) {
  await initialization
  try {
    return remoteConfigService.getValue(key).text
  } catch (error) {
    logParseError(key, error)
    return ''
  }
}

export async function hasRemoteValues() {
  await initialization
  return Object.values(remoteConfigService.getAll()).some(value => value.source === 'remote')
}

export const logParseError = (key: string, error: unknown, data?: Record<string, unknown>) =>
  FileLog.error(`Remote config - Error occurred while parsing ${key} from remote config`, data, error)

/** Nothing for an empty value; fails for one that isn't of the expected kind. */
export function parse<Value extends object>(text: string, kind: Value extends readonly unknown[] ? 'list' : 'record') {
  const value: unknown = JSON.parse(text)
  if (!value) return undefined
  if (typeof value !== 'object' || Array.isArray(value) !== (kind === 'list')) throw new Error(`Expected a ${kind}`)
  return value as Value
}

/** What each entry of a list must have: a text, or a list of records. */
type Shape<Item> = Partial<Record<keyof Item & string, 'text' | 'records'>>

const isOfKind = (value: unknown, kind: 'text' | 'records') =>
  kind === 'text' ? typeof value === 'string' : Array.isArray(value) && value.every(isRecord)

/** One bad entry doesn't cost the reader the others. */
export function keepSound<Item extends object>(key: string, list: Item[], shape: Shape<Item>) {
  const isSound = (item: Item) =>
    isRecord(item) && Object.entries(shape).every(([name, kind]) => isOfKind(item[name as keyof Item], kind as 'text'))
  const sound = list.filter(isSound)
  if (sound.length < list.length)
    logParseError(key, new Error(`${list.length - sound.length} entries are not of the expected form`))
  return sound
}

export const readList = <Item extends object>(key: string, fallback: Item[], shape: Shape<Item>) =>
  read<Item[]>(key, fallback, text => {
    const list = parse<Item[]>(text, 'list')
    return list && keepSound(key, list, shape)
  })
export const readRecord = <Value extends object>(key: string, fallback: Value) =>
  read(key, fallback, text => parse<Record<string, unknown>>(text, 'record') as Value | undefined)

/** Never fails: what can't be read is logged and gives the fallback. */
async function read<Value>(key: string, fallback: Value, parseText: (text: string) => Value | undefined) {
  const text = await readText(key)
  try {
    return parseText(text) ?? fallback
  } catch (error) {
    logParseError(key, error)
    return fallback
  }
}
