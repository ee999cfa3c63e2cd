import {expect, test, vi} from 'vitest'

import {createSeeker} from './create-seeker'

test('seeks only after the track has loaded and the previous seek has finished', async () => {
  const requestedSeeks: number[] = []
  const finishCallbacks: (() => void)[] = []
  let isReady = false
  const seeker = createSeeker(
    seconds => {
      requestedSeeks.push(seconds)
      return new Promise(resolve => finishCallbacks.push(resolve))
    },
    () => isReady,
  )
  seeker.seekTo(20)
  expect([requestedSeeks, seeker.getPosition(0)]).toEqual([[], 20])
  isReady = true
  seeker.startPendingSeek()
  seeker.seekTo(35)
  seeker.seekTo(50)
  expect(seeker.getPosition(0)).toBe(50)
  finishCallbacks[0]!()
  await vi.waitFor(() => expect(requestedSeeks).toEqual([20, 50]))
  finishCallbacks[1]!()
  await vi.waitFor(() => expect(seeker.getPosition(51)).toBe(51))
})
