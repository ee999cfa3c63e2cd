import {encryptOnPhone, decryptOnPhone} from '#/platform/sealing'

import {isRecord} from './merge-objects'
import type {StoredState} from './state-loaded'

/** Cache of the serialized slices. An unchanged slice is the same object, so its text is reused. */
const serializedSlices = new WeakMap<object, string>()

/**
 * Serializes the state as a JSON object with one JSON string per slice. Returns it in parts, because joining megabytes of text
 * takes as long as writing them.
 */
export async function serializeState(slices: StoredState, shouldEncrypt: (name: string) => boolean) {
  const parts = ['{']
  for (const [name, slice] of Object.entries(slices)) {
    if (slice === undefined) continue
    const separator = parts.length > 1 ? ',' : ''
    parts.push(`${separator}${JSON.stringify(name)}:`, await serializeSlice(slice, shouldEncrypt(name)))
  }
  return [...parts, '}']
}

async function serializeSlice(slice: unknown, shouldEncrypt: boolean) {
  const isCacheable = typeof slice === 'object' && slice !== null
  const cachedText = isCacheable ? serializedSlices.get(slice) : undefined
  if (cachedText) return cachedText
  const json = JSON.stringify(slice)
  // The file contains each slice as a JSON string, so the text is serialized a second time.
  const text = JSON.stringify(shouldEncrypt ? await encryptOnPhone(json) : json)
  if (isCacheable) serializedSlices.set(slice, text)
  return text
}

/**
 * Throws if the text isn't a stored state. Slices that can't be read are left out of `state` and listed in `unreadableSlices`.
 */
export async function parseState(text: string) {
  const slices: unknown = JSON.parse(text)
  if (!isRecord(slices)) throw new Error('The stored state is not a JSON object')
  const state: StoredState = {}
  const unreadableSlices: string[] = []
  for (const [name, slice] of Object.entries(slices)) {
    try {
      state[name] = JSON.parse(await decryptOnPhone(String(slice)))
    } catch {
      unreadableSlices.push(name)
    }
  }
  return {state, unreadableSlices}
}
