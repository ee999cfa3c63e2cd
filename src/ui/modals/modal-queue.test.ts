import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {closeModal, openModal, onModalShown, onModalDismissed, modalQueue} from './modal-queue'

const [one, other] = [{name: 'one'}, {name: 'other'}]
const shown = () => [one, other].find(window => window === modalQueue.getState().modals[0])

beforeEach(() => {
  vi.useFakeTimers()
  openModal(one)
  openModal(other)
})
afterEach(() => {
  for (const window of [one, other]) closeModal(window, false)
  vi.runAllTimers()
  vi.useRealTimers()
})

test.each([
  ['has reported its dismissal', () => onModalDismissed()],
  ['was unmounted without an event', () => void vi.advanceTimersByTime(1000)],
  // In this case, iOS sends the "shown" event although the modal is already closed.
  ['was closed before it was shown', () => (onModalShown(), void vi.advanceTimersByTime(1000))],
])('shows the next modal in the queue after the previous one %s', (_name, leave) => {
  expect(shown()).toBe(one)
  closeModal(one, true)
  expect(shown()).toBeUndefined()
  leave()
  expect(shown()).toBe(other)
})

test('never shows a modal that was closed while it was in the queue', () => {
  closeModal(other, true)
  closeModal(one, true)
  onModalDismissed()
  expect(shown()).toBeUndefined()
})

test('retries a modal later if iOS refuses to present it', () => {
  vi.advanceTimersByTime(3050)
  expect(shown()).toBe(other)
  onModalShown()
  vi.advanceTimersByTime(60_000)
  expect(shown()).toBe(other)
  closeModal(other, true)
  onModalDismissed()
  expect(shown()).toBe(one)
})
