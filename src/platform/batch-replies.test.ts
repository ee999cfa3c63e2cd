import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {batchReplies} from './batch-replies'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const after = (seconds: number, hasNews: boolean) => new Promise<boolean>(resolve => setTimeout(resolve, seconds * 1000, hasNews))

const handle = batchReplies(({seconds, hasNews}) => after(seconds as number, hasNews as boolean))

/** Returns the replies that iOS would have received after this number of seconds. */
async function answersAfter(seconds: number, ...messages: {seconds: number; hasNews: boolean}[]) {
  const answers: boolean[] = []
  for (const message of messages) void handle(message).then(hasNews => answers.push(hasNews))
  await vi.advanceTimersByTimeAsync(seconds * 1000)
  return answers
}

test('replies to simultaneous push messages only after all of them have been processed', async () => {
  const messages = [
    {seconds: 10, hasNews: true},
    {seconds: 0, hasNews: false},
  ]
  expect(await answersAfter(9, ...messages)).toEqual([])
  await vi.advanceTimersByTimeAsync(1000)
  expect(await answersAfter(10, ...messages.toReversed())).toEqual([true, true])
  expect(await answersAfter(1, {seconds: 1, hasNews: false})).toEqual([false])
})

test('replies after a timeout if a push message takes too long to process', async () => {
  expect(await answersAfter(29, {seconds: 600, hasNews: true})).toEqual([true])
  expect(await answersAfter(1, {seconds: 1, hasNews: false})).toEqual([false])
})
