import {expect, test} from 'vitest'

import {judge} from '#/downloads/asset-queue/graceful-completion'

const usual = {isComplete: false, isBusy: false, othersWait: false, isPaused: false, isLastCheck: false, bytesArrive: false}

test.each([
  ['an edition with all its files', {isComplete: true}, 'finish'],
  ['one whose neighbour is still being fetched', {isComplete: true, othersWait: true}, 'look again'],
  ['the same at the last check', {isComplete: true, othersWait: true, isLastCheck: true}, 'finish'],
  ['one whose archive is still being unpacked then', {isComplete: true, isBusy: true, isLastCheck: true}, 'look again'],
  ['a missing file', {}, 'look again'],
  ['a missing file at the last check', {isLastCheck: true}, 'fail'],
  ['a file that waits for the connection then', {isLastCheck: true, isPaused: true}, 'look again'],
  ['a large file that is still arriving then', {isLastCheck: true, bytesArrive: true}, 'look again'],
])('%s', (_name, findings, outcome) => {
  expect(judge({...usual, ...findings})).toBe(outcome)
})
