import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {closeWindow, openModal, windowHasCome, windowHasGone, windowLine} from './modal-queue'

const [one, other] = [{name: 'one'}, {name: 'other'}]
const shown = () => [one, other].find(window => window === windowLine.getState().windows[0])

beforeEach(() => {
  vi.useFakeTimers()
  openModal(one)
  openModal(other)
})
afterEach(() => {
  for (const window of [one, other]) closeWindow(window, false)
  vi.runAllTimers()
  vi.useRealTimers()
})

test.each([
  ['that says so', () => windowHasGone()],
  ['that was removed with its owner', () => void vi.advanceTimersByTime(1000)],
  // Closed early: the "shown" event is received only after the modal was closed.
  ['that was closed before it had come', () => (windowHasCome(), void vi.advanceTimersByTime(1000))],
])('a window waits for the one before it, %s', (_name, leave) => {
  expect(shown()).toBe(one)
  closeWindow(one, true)
  expect(shown()).toBeUndefined()
  leave()
  expect(shown()).toBe(other)
})

test('a window that was closed before its turn is never shown', () => {
  closeWindow(other, true)
  closeWindow(one, true)
  windowHasGone()
  expect(shown()).toBeUndefined()
})

test('a window that the system refuses lets the others go first, and tries again', () => {
  vi.advanceTimersByTime(3050)
  expect(shown()).toBe(other)
  windowHasCome()
  vi.advanceTimersByTime(60_000)
  expect(shown()).toBe(other)
  closeWindow(other, true)
  windowHasGone()
  expect(shown()).toBe(one)
})
