import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {createFailureRecord} from './failure-record'

beforeEach(() => void vi.useFakeTimers({now: 0}))
afterEach(() => void vi.useRealTimers())

const failAt = (seconds: number[], isPressed = false) => {
  const record = createFailureRecord()
  if (isPressed) record.hearPress()
  return seconds.map(second => {
    vi.setSystemTime(second * 1000)
    const {failures, isStateToBlame} = record.add()
    return `${failures}${isStateToBlame ? ' state' : ''}`
  })
}

test.each([
  ['at the start the stored state is to blame, once', [2, 3, 4], ['1', '2 state', '3']],
  ['later it is not', [60, 61], ['1', '2']],
  ['nor is it once the reader has pressed something', [2, 3], ['1', '2'], true],
  ['failures far from each other have nothing in common', [2, 60, 120], ['1', '1', '1']],
])('%s', (_case, seconds, expected, isPressed?: boolean) => expect(failAt(seconds, isPressed)).toEqual(expected))
