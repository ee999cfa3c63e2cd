import {createAction} from '@reduxjs/toolkit'
import {runSaga, stdChannel} from 'redux-saga'
import {call, delay} from 'redux-saga/effects'
import {expect, test, vi} from 'vitest'

import {FileLog} from '#/core/file-log/file-log'

import {onEvery, onLatest, onLeading} from './watchers'

const open = createAction<number>('OPEN')

const start = (flow: () => Generator) => {
  const channel = stdChannel()
  runSaga({channel}, flow)
  return (page: number) => channel.put(open(page))
}

test('logs a failing handler and keeps all watchers running', async () => {
  const error = vi.spyOn(FileLog, 'error')
  const seen: string[] = []
  const put = start(function* () {
    yield onEvery(open, function* openPage({payload}) {
      if (payload === 1) yield call(() => Promise.reject(new Error('torn')))
      seen.push(`flow ${payload}`)
    })
    yield onEvery('OPEN', async ({payload}: ReturnType<typeof open>) => {
      if (payload === 2) throw new Error('wet')
      seen.push(`function ${payload}`)
    })
  })
  for (const page of [1, 2, 3]) put(page)
  await vi.waitFor(() => expect(seen).toHaveLength(4))
  expect(seen.sort()).toEqual(['flow 2', 'flow 3', 'function 1', 'function 3'])
  expect(error).toHaveBeenCalledWith('A saga failed: OPEN', undefined, new Error('torn'))
})

test.each([
  ['onLatest', onLatest, [3]],
  ['onLeading', onLeading, [1]],
])('%s runs its handler for only one of several concurrent actions', async (_name, watch, expected) => {
  const seen: number[] = []
  const put = start(function* () {
    yield watch([open], function* ({payload}) {
      yield delay(5)
      seen.push(payload)
    })
  })
  for (const page of [1, 2, 3]) put(page)
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(seen).toEqual(expected)
})
