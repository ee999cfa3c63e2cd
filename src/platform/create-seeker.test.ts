import {expect, test, vi} from 'vitest'

import {createSeeker} from './create-seeker'

test('seeks only after the track has loaded and the previous seek has finished', async () => {
  const sought: number[] = []
  const arrivals: (() => void)[] = []
  let isReady = false
  const seeker = createSeeker(
    seconds => {
      sought.push(seconds)
      return new Promise(resolve => arrivals.push(resolve))
    },
    () => isReady,
  )
  seeker.seekTo(20)
  expect([sought, seeker.getPosition(0)]).toEqual([[], 20])
  isReady = true
  seeker.continueSeeking()
  seeker.seekTo(35)
  seeker.seekTo(50)
  expect(seeker.getPosition(0)).toBe(50)
  arrivals[0]!()
  await vi.waitFor(() => expect(sought).toEqual([20, 50]))
  arrivals[1]!()
  await vi.waitFor(() => expect(seeker.getPosition(51)).toBe(51))
})
