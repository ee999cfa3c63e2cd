import {beforeEach, expect, test} from 'vitest'

import {LoggerTestHelpers} from '#/core/logging/logger-config'
import {testingRecords} from '#/core/logging/transports'
import {keyValueStore} from '#/platform/key-value-store'

import {AsyncStore} from './async-store'
import {createAsyncStorageRecord} from './storage-usage'

type Note = {id: string; text: string}

class Notes extends AsyncStore<Note> {
  protected getStorageKey = (noteOrId: Note | string) => `note:${typeof noteOrId === 'string' ? noteOrId : noteOrId.id}`
  protected isDataKey = (key: string) => key.startsWith('note:')
  protected getIdFromStorageKey = (key: string) => key.slice('note:'.length)
}

beforeEach(async () => keyValueStore.multiRemove(await keyValueStore.getAllKeys()))

test('records of one kind', async () => {
  const notes = new Notes()
  const note = {id: 'a', text: 'hello'}
  await notes.store(note)
  await keyValueStore.setItem('note:broken', '{')
  await keyValueStore.setItem('note:empty', '')
  await keyValueStore.setItem('other', '1')
  expect(await notes.get('a')).toEqual(note)
  expect(await notes.get('empty')).toBeUndefined()
  await expect(notes.get('broken')).rejects.toThrow()
  expect(await notes.getMany(['broken', 'a', 'missing'])).toEqual([undefined, note, undefined])
  expect(await notes.list()).toEqual(['a', 'broken', 'empty'])
  await notes.remove('a')
  await notes.clearAll()
  expect(await keyValueStore.getAllKeys()).toEqual(['other'])
})

test('only a record above the limit is named in the log', async () => {
  await LoggerTestHelpers.setConfigOverride({version: '1', transporter: 'testing', logLevels: []})
  const frame = JSON.stringify({id: 'a', text: ''}).length
  await new Notes().store({id: 'a', text: 'x'.repeat(25_000 - frame)})
  expect(testingRecords).toEqual([])
  await new Notes().store({id: 'a', text: 'x'.repeat(25_001 - frame)})
  expect(testingRecords).toMatchObject([{severity: 'warn', message: 'Storing large data (49KB) for key: note:a'}])
})

test('the usage report names the largest entries first', async () => {
  for (let index = 0; index < 60; index++) await keyValueStore.setItem(`k${index}`, index === 30 ? 'much more' : '1')
  const report = await createAsyncStorageRecord()
  expect(report.keyCount).toBe(60)
  expect(report.mainKeys).toHaveLength(50)
  expect(report.mainKeys[0]).toEqual({key: 'k30', size: 24})
  expect(report.totalSize).toBe(2 * (10 * 2 + 50 * 3 + 59 + 9))
})
