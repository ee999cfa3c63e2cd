import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {createFailureRecord} from './failure-record'

beforeEach(() => void vi.useFakeTimers({now: 0}))
afterEach(() => void vi.useRealTimers())

const failAt = (seconds: number[], isPressed = false) => {
  const record = createFailureRecord()
  if (isPressed) record.recordPress()
  return seconds.map(second => {
    vi.setSystemTime(second * 1000)
    const {failures, isStateToBlame} = record.recordFailure()
    return `${failures}${isStateToBlame ? ' state' : ''}`
  })
}

test.each([
  ['blames the persisted state once for errors right after startup', [2, 3, 4], ['1', '2 state', '3']],
  ['doesn’t blame the state for later errors', [60, 61], ['1', '2']],
  ['doesn’t blame the state once the user has pressed something', [2, 3], ['1', '2'], true],
  ['counts errors that are far apart separately', [2, 60, 120], ['1', '1', '1']],
])('the render error counter %s', (_case, seconds, expected, isPressed?: boolean) =>
  expect(failAt(seconds, isPressed)).toEqual(expected),
)
