import {expect, test, vi} from 'vitest'

import {markerRefusals} from '#sandbox/http/problem'

import {fulfilLastWish} from './last-wish'

const refusal = markerRefusals[0]!.body

test.each([
  {what: 'is refused', error: refusal, arrives: false, calls: 1},
  {what: 'arrives, but whose answer is lost', error: new Error('Request timed out'), arrives: true, calls: 2},
])('a bookmark that $what is not there when the reader took it back meanwhile', async ({error, arrives, calls}) => {
  let isKept = false
  const send = vi.fn(async (isSet: boolean) => {
    await Promise.resolve()
    if (!isSet || arrives) isKept = isSet
    if (isSet) throw error
  })
  const restore = vi.fn()
  const wishes = [true, false].map(isSet => fulfilLastWish({key: 'night train', isSet, send, restore}))
  await Promise.all(wishes)
  expect(isKept).toBe(false)
  expect(send).toHaveBeenCalledTimes(calls)
  expect(restore).not.toHaveBeenCalled()
})
