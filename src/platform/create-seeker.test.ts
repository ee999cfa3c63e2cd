import {setTimeout as wait} from 'node:timers/promises'

import {expect, test} from 'vitest'

import {createSeeker} from './create-seeker'

test('a place asked for early waits for the track; of those asked for on the way the last one counts', async () => {
  const sought: number[] = []
  let isReady = false
  const seeker = createSeeker(
    async seconds => {
      sought.push(seconds)
      await wait(5)
    },
    () => isReady,
  )
  seeker.goTo(20)
  expect([sought, seeker.getPosition(0)]).toEqual([[], 20])
  isReady = true
  seeker.goOn()
  seeker.goTo(35)
  seeker.goTo(50)
  expect(seeker.getPosition(0)).toBe(50)
  await wait(30)
  expect([sought, seeker.getPosition(51)]).toEqual([[20, 50], 51])
})
