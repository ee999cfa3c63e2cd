import {expect, test, vi} from 'vitest'

import {markerRefusals} from '#sandbox/http/problem'

import {sendLastChoice} from './send-last-choice'

const refusal = markerRefusals[0]!.body

test.each([
  {what: 'the request is rejected', error: refusal, arrives: false, calls: 1},
  {what: 'the response is lost', error: new Error('Request timed out'), arrives: true, calls: 2},
])('stores no bookmark if the user removes it while it is being saved: $what', async ({error, arrives, calls}) => {
  let isKept = false
  const send = vi.fn(async (isSet: boolean) => {
    await Promise.resolve()
    if (!isSet || arrives) isKept = isSet
    if (isSet) throw error
  })
  const onFailure = vi.fn()
  const wishes = [true, false].map(isSet => sendLastChoice({key: 'night train', isSet, send, onFailure}))
  await Promise.all(wishes)
  expect(isKept).toBe(false)
  expect(send).toHaveBeenCalledTimes(calls)
  expect(onFailure).not.toHaveBeenCalled()
})

test('changes nothing on the screen if the user has returned to the stored state and no request succeeds', async () => {
  const send = vi.fn().mockRejectedValue(new Error('Request timed out'))
  const onFailure = vi.fn()
  const [firstChoice] = [true, false].map(isSet => sendLastChoice({key: 'night train', isSet, send, onFailure}))
  await expect(firstChoice).rejects.toThrow('Request timed out')
  expect(send.mock.calls).toEqual([[true], [false]])
  expect(onFailure).not.toHaveBeenCalled()
})
