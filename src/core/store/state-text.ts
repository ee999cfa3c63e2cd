import {seal, unseal} from '#/platform/sealing'

import type {StoredState} from './state-loaded'

/** Slices that hold tokens or credentials. */
const SEALED = new Set(['userInfo', 'cardList', 'devSettings'])

/** A slice that hasn't changed is the same object, and so is its text. */
const texts = new WeakMap<object, string>()

/**
 * One JSON object with the text of each slice as a text. It comes in parts, since joining megabytes takes as long as
 * writing them.
 */
export async function writeStateText(slices: StoredState) {
  const parts: string[] = []
  for (const [name, slice] of Object.entries(slices)) {
    if (slice !== undefined) parts.push(`${parts.length > 0 ? ',' : '{'}${JSON.stringify(name)}:`, await textOf(name, slice))
  }
  return [...parts, '}']
}

async function textOf(name: string, slice: unknown) {
  const isKept = typeof slice === 'object' && slice !== null
  const known = isKept ? texts.get(slice) : undefined
  if (known) return known
  const plain = JSON.stringify(slice)
  const text = JSON.stringify(SEALED.has(name) ? await seal(plain) : plain)
  if (isKept) texts.set(slice, text)
  return text
}

/** Fails when the text is no stored state. Slices whose seal can't be opened are named, and missing from the state. */
export async function readStateText(text: string) {
  const members: unknown = JSON.parse(text)
  if (typeof members !== 'object' || members === null || Array.isArray(members)) throw new Error('No stored state')
  const state: StoredState = {}
  const closed: string[] = []
  for (const [name, member] of Object.entries(members)) {
    const plain = await unseal(String(member)).catch(() => undefined)
    if (plain === undefined) closed.push(name)
    else state[name] = JSON.parse(plain)
  }
  return {state, closed}
}
