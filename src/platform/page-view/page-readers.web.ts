import {crc32} from '#/platform/crc32'
import {createUuid} from '#/platform/uuid'

import {isOtherReader, type PageReader} from './other-reader'
import type {PageReaders} from './page-readers.types'
import {emptyPageStorage, pageStorageArea} from './page-storage-area'

/** Where all windows see it at once: the pages of one that slept write before it has heard who signed in meanwhile. */
const NOTE = 'readers-of-pages'

/** Ends when its reader signs out, and what pages keep with it. Each page belongs to the one in which it was loaded. */
interface Turn extends PageReader {
  id: string
}

/** No page is open for longer. */
const MOST_TURNS = 20

/** A browser may refuse its storage. Pages have none then either. */
const shared = (() => {
  try {
    return window.localStorage as Storage | undefined
  } catch {
    return undefined
  }
})()

/** The present one first. */
function readTurns(): Turn[] | undefined {
  try {
    return JSON.parse(shared?.getItem(NOTE) ?? 'null') ?? undefined
  } catch {
    return undefined
  }
}

function writeTurns(turns: Turn[]) {
  try {
    shared?.setItem(NOTE, JSON.stringify(turns.slice(0, MOST_TURNS)))
  } catch (error) {
    console.warn('Who reads the pages could not be noted:', error)
    shared?.removeItem(NOTE)
  }
}

/** Enough to tell the readers of one device apart, and too little to give away who they are. */
const mark = (text: string) => text && crc32(new TextEncoder().encode(text)).toString(36)
const marksOf = ({email, reference}: PageReader): PageReader => ({email: mark(email), reference: mark(reference)})

/** Also a page of an earlier turn may, once its reader is back. */
function mayStore(id: string) {
  const [present, ...earlier] = readTurns() ?? []
  if (!present || present.id === id) return true
  const own = earlier.find(turn => turn.id === id)
  return !!own?.email && !!present.email && !isOtherReader(own, present)
}

const findPresent = () => readTurns()?.[0]?.id ?? ''

/** The turn that this window knows of: one that slept loads pages for the reader before until it has heard of the next. */
let known = findPresent()

/** For a page that is just being loaded. */
export function openPageStorage(kind: 'hosted' | 'stored') {
  const id = known
  return shared && pageStorageArea(shared, kind, () => mayStore(id))
}

export const pageReaders: PageReaders = {
  areKeptApart: true,

  change(before, now) {
    const [here, next] = [marksOf(before), marksOf(now)]
    const turns = readTurns() ?? [{id: '', ...here}]
    const [reader] = turns as [Turn]
    // A window that slept may sign out somebody who has long left.
    const hasLeft = next.email ? isOtherReader(reader, next) : !!reader.email && !isOtherReader(reader, here)
    if (hasLeft && shared) emptyPageStorage(shared)
    if (hasLeft) turns.unshift({id: createUuid(), ...next})
    // Who signs in takes along what he has kept as a guest.
    else if (next.email) turns[0] = {id: reader.id, email: next.email, reference: next.reference || reader.reference}
    writeTurns(turns)
    return pageReaders.catchUp()
  },

  catchUp() {
    const mayStay = mayStore(known)
    known = findPresent()
    return mayStay
  },

  isSomebodyHere: () => !!readTurns()?.[0]?.email,
}
