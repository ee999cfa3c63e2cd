import {beforeEach, expect, test, vi} from 'vitest'

/** Its keys are members of it, as a browser's are. */
class SharedStorage {
  getItem = (key: string) => (this as Record<string, unknown>)[key] ?? null
  setItem = (key: string, value: string) => void Object.assign(this, {[key]: value})
  removeItem = (key: string) => void delete (this as Record<string, unknown>)[key]
  constructor() {
    for (const name of ['getItem', 'setItem', 'removeItem']) Object.defineProperty(this, name, {enumerable: false})
  }
}

const nobody = {email: '', reference: ''}
const ida = {email: 'ida@quillet.invalid', reference: ''}
const tom = {email: 'tom@quillet.invalid', reference: ''}

let shared: SharedStorage
let load: () => Storage
let change: (typeof import('./page-readers.web'))['pageReaders']['change']
let isSomebodyHere: () => boolean

beforeEach(async () => {
  shared = new SharedStorage()
  vi.stubGlobal('window', {localStorage: shared})
  vi.resetModules()
  const {openPageStorage, pageReaders} = await import('./page-readers.web')
  load = () => openPageStorage('hosted')!
  ;({change, isSomebodyHere} = pageReaders)
})

/** What a page that is loaded now finds. */
const found = () => load().getItem('story')

test('who signs out leaves nothing behind, also not in a page that stays open and is left later', () => {
  const atFirst = load()
  change(nobody, ida)
  const [hers, device] = [load(), 'device-id']
  shared.setItem(device, '1')
  hers.setItem('story', 'ida')
  change(ida, nobody)
  expect(found()).toBeNull()
  for (const open of [atFirst, hers]) open.setItem('story', 'ida')
  change(nobody, tom)
  hers.story = 'ida'
  expect(found()).toBeNull()
  expect(shared.getItem(device)).toBe('1')
  expect(JSON.stringify(shared)).not.toMatch(/ida|tom/)
})

test('nobody takes from the next reader what he keeps: neither a page of the one before nor a window that has slept', () => {
  change(nobody, ida)
  const hers = load()
  change(ida, nobody)
  change(nobody, tom)
  load().setItem('story', 'tom')
  hers.clear()
  hers.removeItem('story')
  delete hers.story
  // The other window still takes her for its reader.
  change(ida, nobody)
  expect([found(), isSomebodyHere()]).toEqual(['tom', true])
})

test('a window that slept loads pages for the reader that it knows, until it has heard of the next', async () => {
  change(nobody, ida)
  vi.resetModules()
  const sleeping = await import('./page-readers.web')
  const write = (text: string) => sleeping.openPageStorage('hosted')!.setItem('story', text)
  change(ida, nobody)
  change(nobody, tom)
  write('ida')
  expect([found(), sleeping.pageReaders.catchUp()]).toEqual([null, false])
  write('tom')
  expect([found(), sleeping.pageReaders.catchUp()]).toEqual(['tom', true])
})

test('the same reader goes on in the page that she left open, even if another one was here', () => {
  change(nobody, ida)
  const hers = load()
  for (const visitor of [nobody, tom]) {
    change(ida, visitor)
    change(visitor, ida)
    hers.setItem('story', 'ida')
    expect(found()).toBe('ida')
  }
})

test('a guest takes along what he has kept when he signs in', () => {
  const open = load()
  open.setItem('story', 'guest')
  change(nobody, tom)
  open.setItem('page', '2')
  expect([found(), load().getItem('page')]).toEqual(['guest', '2'])
})

test('who signs in without the other having signed out finds nothing either', () => {
  load().setItem('story', 'ida')
  change(ida, tom)
  expect(found()).toBeNull()
})

test('a browser that refuses its storage has readers all the same', async () => {
  const refuse = () => {
    throw new Error('SecurityError')
  }
  vi.stubGlobal('window', Object.defineProperty({}, 'localStorage', {get: refuse}))
  vi.resetModules()
  const {openPageStorage, pageReaders} = await import('./page-readers.web')
  pageReaders.change(nobody, ida)
  expect([pageReaders.isSomebodyHere(), openPageStorage('hosted')]).toEqual([false, undefined])
})
