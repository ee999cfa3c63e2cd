import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {answerTogether} from './answer-together'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const after = (seconds: number, hasNews: boolean) => new Promise<boolean>(resolve => setTimeout(resolve, seconds * 1000, hasNews))

const handle = answerTogether(({seconds, hasNews}) => after(seconds as number, hasNews as boolean))

/** Returns the replies that iOS has received after this time. */
async function answersAfter(seconds: number, ...messages: {seconds: number; hasNews: boolean}[]) {
  const answers: boolean[] = []
  for (const message of messages) void handle(message).then(hasNews => answers.push(hasNews))
  await vi.advanceTimersByTimeAsync(seconds * 1000)
  return answers
}

test('a message that has nothing to do waits for the one that brings an edition', async () => {
  const messages = [
    {seconds: 10, hasNews: true},
    {seconds: 0, hasNews: false},
  ]
  expect(await answersAfter(9, ...messages)).toEqual([])
  await vi.advanceTimersByTimeAsync(1000)
  expect(await answersAfter(10, ...messages.toReversed())).toEqual([true, true])
  expect(await answersAfter(1, {seconds: 1, hasNews: false})).toEqual([false])
})

test('an edition that takes long is answered in time, and keeps no later message waiting', async () => {
  expect(await answersAfter(29, {seconds: 600, hasNews: true})).toEqual([true])
  expect(await answersAfter(1, {seconds: 1, hasNews: false})).toEqual([false])
})
