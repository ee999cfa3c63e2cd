import {expect, test} from 'vitest'

import {decideOutcome} from '#/downloads/asset-queue/graceful-completion'

const usual = {isComplete: false, isBusy: false, othersWait: false, isPaused: false, isLastCheck: false, bytesArrive: false}

test.each([
  ['finishes an edition with all its files', {isComplete: true}, 'finish'],
  ['checks again while files of another edition are queued', {isComplete: true, othersWait: true}, 'look again'],
  [
    'finishes at the last check even if files of another edition are queued',
    {isComplete: true, othersWait: true, isLastCheck: true},
    'finish',
  ],
  ['checks again while an archive is being unpacked', {isComplete: true, isBusy: true, isLastCheck: true}, 'look again'],
  ['checks again for a missing file', {}, 'look again'],
  ['fails at the last check if a file is missing', {isLastCheck: true}, 'fail'],
  ['checks again while a file waits for the connection', {isLastCheck: true, isPaused: true}, 'look again'],
  ['checks again while a large file is being received', {isLastCheck: true, bytesArrive: true}, 'look again'],
])('completion check of a download: %s', (_name, findings, outcome) => {
  expect(decideOutcome({...usual, ...findings})).toBe(outcome)
})
