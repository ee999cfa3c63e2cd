import {seal, unseal} from '#/platform/sealing'

import {isRecord} from './lay-over'
import type {StoredState} from './state-loaded'

/** A slice that hasn't changed is the same object, and so is its text. */
const texts = new WeakMap<object, string>()

/**
 * One JSON object with the text of each slice as a text. It comes in parts, since joining megabytes takes as long as
 * writing them.
 */
export async function writeStateText(slices: StoredState, isSealed: (name: string) => boolean) {
  const parts: string[] = []
  for (const [name, slice] of Object.entries(slices)) {
    if (slice !== undefined)
      parts.push(`${parts.length > 0 ? ',' : '{'}${JSON.stringify(name)}:`, await textOf(slice, isSealed(name)))
  }
  return [...parts, '}']
}

async function textOf(slice: unknown, isSealed: boolean) {
  const isKept = typeof slice === 'object' && slice !== null
  const known = isKept ? texts.get(slice) : undefined
  if (known) return known
  const plain = JSON.stringify(slice)
  const text = JSON.stringify(isSealed ? await seal(plain) : plain)
  if (isKept) texts.set(slice, text)
  return text
}

/** Fails when the text is no stored state. Slices that can't be read are named, and missing from the state. */
export async function readStateText(text: string) {
  const members: unknown = JSON.parse(text)
  if (!isRecord(members)) throw new Error('No stored state')
  const state: StoredState = {}
  const unreadable: string[] = []
  for (const [name, member] of Object.entries(members)) {
    try {
      state[name] = JSON.parse(await unseal(String(member)))
    } catch {
      unreadable.push(name)
    }
  }
  return {state, unreadable}
}
