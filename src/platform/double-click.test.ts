import {afterEach, beforeEach, expect, it, vi} from 'vitest'

import {blockSecondClicks, saveClick} from './double-click'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Opens an article's page 100 points below the top of the app. Returns a function that clicks it. */
function openPage() {
  const frameElement = {parentElement: {}, getBoundingClientRect: () => ({left: 0, top: 100})}
  const page = Object.assign(new EventTarget(), {frameElement, performance})
  blockSecondClicks(page as unknown as Window)
  return (delay: number, {detail = 1, pointerType = 'touch', clientY = 400} = {}) => {
    vi.advanceTimersByTime(delay)
    const values = {detail, pointerType, clientX: 200, clientY, timeStamp: performance.now()}
    const event = new Event('click', {cancelable: true})
    return page.dispatchEvent(Object.defineProperties(event, Object.getOwnPropertyDescriptors(values)))
  }
}

/** Clicks a headline, whose article is received after `loadingMillis`. */
function openArticle(loadingMillis = 300) {
  saveClick({clientX: 200, clientY: 500, timeStamp: performance.now()})
  vi.advanceTimersByTime(loadingMillis)
  return openPage()
}

it.each([
  ['ignores the second of two slow taps on a headline', 60, {}, false],
  ['ignores the second click of a mouse', 60, {detail: 2, pointerType: 'mouse'}, false],
  ['accepts another click of a mouse', 60, {pointerType: 'mouse'}, true],
  ['accepts a tap elsewhere', 60, {clientY: 300}, true],
  ['accepts a later tap', 600, {}, true],
  ['accepts the clicks of keyboards and screen readers', 60, {detail: 0}, true],
])('%s', (_case, delay, values, isAccepted) => {
  expect(openArticle()(delay, values)).toBe(isAccepted)
})

it('ignores the tap of an impatient user if the article opens late', () => {
  expect(openArticle(/* loadingMillis */ 2000)(60)).toBe(false)
})

it('is not misled by a click of the page itself', () => {
  const click = openArticle()
  click(10, {detail: 0})
  expect(click(50)).toBe(false)
})

it('leaves quick taps within a page, such as those on a keypad, to the page', () => {
  const tap = openArticle()
  expect([600, 100, 100].map(delay => tap(delay))).toEqual([true, true, true])
  expect(openPage()(100), 'another page').toBe(false)
})
