import {beforeEach, expect, it} from 'vitest'

import {blockSecondClicks, saveClick} from './double-click'

/** Opens a web page. Returns a function that clicks it, and returns whether the page receives the click. */
function openPage() {
  const page = Object.assign(new EventTarget(), {frameElement: {parentElement: {}}, performance: {now: () => 20}})
  blockSecondClicks(page as unknown as Window)
  return (timeStamp: number, {detail = 1, pointerType = 'touch', screenY = 500} = {}) => {
    const values = {detail, pointerType, screenX: detail && 200, screenY: detail && screenY, timeStamp}
    const event = new Event('click', {cancelable: true})
    return page.dispatchEvent(Object.defineProperties(event, Object.getOwnPropertyDescriptors(values)))
  }
}

const headline = {screenX: 200, screenY: 510}
beforeEach(() => saveClick(headline))

it.each([
  ['ignores the second of two slow taps on a headline', 80, {}, false],
  ['ignores the second click of a mouse', 80, {detail: 2, pointerType: 'mouse'}, false],
  ['accepts another click of a mouse', 80, {pointerType: 'mouse'}, true],
  ['accepts a tap elsewhere', 80, {screenY: 300}, true],
  ['accepts a later tap', 600, {}, true],
])('%s', (_case, timeStamp, position, isAccepted) => {
  expect(openPage()(timeStamp, position)).toBe(isAccepted)
})

it('accepts the clicks of scripts, keyboards and screen readers', () => {
  saveClick({screenX: 10, screenY: 10})
  const click = openPage()
  expect(click(30, {detail: 0})).toBe(true)
  saveClick(headline)
  expect(click(80)).toBe(false)
})

it('leaves quick taps within a page, such as those on a keypad, to the page', () => {
  const tap = openPage()
  expect([100, 200, 300].map(time => tap(time, {screenY: 300}))).toEqual([true, true, true])
  expect(openPage()(100, {screenY: 300}), 'another page').toBe(false)
})
