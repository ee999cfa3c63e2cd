import {expect, test} from 'vitest'

import {decideOutcome} from '#/downloads/asset-queue/graceful-completion'

const usual = {
  isComplete: false,
  areFilesOfEditionBeingHandled: false,
  areFilesQueued: false,
  isPaused: false,
  isDelayAtMaximum: false,
  isReceivingData: false,
}

test.each([
  ['finishes an edition with all its files', {isComplete: true}, 'finish'],
  ['checks again while files of another edition are queued', {isComplete: true, areFilesQueued: true}, 'check again'],
  [
    'finishes at the last check even if files of another edition are queued',
    {isComplete: true, areFilesQueued: true, isDelayAtMaximum: true},
    'finish',
  ],
  [
    'checks again while an archive is being unpacked',
    {isComplete: true, areFilesOfEditionBeingHandled: true, isDelayAtMaximum: true},
    'check again',
  ],
  ['checks again for a missing file', {}, 'check again'],
  ['fails after the longest delay if a file is missing', {isDelayAtMaximum: true}, 'fail'],
  ['checks again while a file waits for the connection', {isDelayAtMaximum: true, isPaused: true}, 'check again'],
  ['checks again while a large file is being received', {isDelayAtMaximum: true, isReceivingData: true}, 'check again'],
])('completion check of a download: %s', (_name, checkResult, outcome) => {
  expect(decideOutcome({...usual, ...checkResult})).toBe(outcome)
})
