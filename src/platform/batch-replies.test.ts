import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {batchReplies} from './batch-replies'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const resolveAfter = (seconds: number, hasNews: boolean) =>
  new Promise<boolean>(resolve => setTimeout(resolve, seconds * 1000, hasNews))

const handle = batchReplies(({seconds, hasNews}) => resolveAfter(seconds as number, hasNews as boolean))

/** Returns the replies that iOS would have received after this number of seconds. */
async function getRepliesAfter(seconds: number, ...messages: {seconds: number; hasNews: boolean}[]) {
  const replies: boolean[] = []
  for (const message of messages) void handle(message).then(hasNews => replies.push(hasNews))
  await vi.advanceTimersByTimeAsync(seconds * 1000)
  return replies
}

test('replies to simultaneous push messages only after all of them have been processed', async () => {
  const messages = [
    {seconds: 10, hasNews: true},
    {seconds: 0, hasNews: false},
  ]
  expect(await getRepliesAfter(9, ...messages)).toEqual([])
  await vi.advanceTimersByTimeAsync(1000)
  expect(await getRepliesAfter(10, ...messages.toReversed())).toEqual([true, true])
  expect(await getRepliesAfter(1, {seconds: 1, hasNews: false})).toEqual([false])
})

test('replies after a timeout if a push message takes too long to process', async () => {
  expect(await getRepliesAfter(29, {seconds: 600, hasNews: true})).toEqual([true])
  expect(await getRepliesAfter(1, {seconds: 1, hasNews: false})).toEqual([false])
})

test('replies to new push messages together if the reply to an older one is sent in between', async () => {
  const slowMessage = {seconds: 600, hasNews: true}
  await getRepliesAfter(10, slowMessage)
  // The timeouts of the slow messages end after 25 and 35 seconds.
  await getRepliesAfter(20, slowMessage)
  const replies = await getRepliesAfter(6, {seconds: 8, hasNews: false})
  await getRepliesAfter(3, {seconds: 10, hasNews: true})
  expect(replies).toEqual([])
  await vi.advanceTimersByTimeAsync(7000)
  expect(replies).toEqual([true])
})
