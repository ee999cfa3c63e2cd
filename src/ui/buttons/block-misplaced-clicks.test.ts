import {beforeEach, expect, it, vi} from 'vitest'

class FakeElement {
  closest = () => this
}
let click: (event: object) => void
vi.stubGlobal('Element', FakeElement)
vi.stubGlobal('addEventListener', (_type: string, listener: typeof click) => (click = listener))
const {isMisplacedPress} = await import('./block-misplaced-clicks.web')

const [cover, printedPage] = [new FakeElement(), new FakeElement()]
const press = (target: FakeElement, timeStamp: number, clientX = 500) =>
  isMisplacedPress({target, timeStamp, clientX, clientY: 600} as unknown as PointerEvent)

beforeEach(() => click({target: cover, detail: 1, timeStamp: 1000, clientX: 500, clientY: 600}))

it('recognises the second press of a double click on a cover, which hits the page that has opened', () => {
  expect(press(printedPage, 1200)).toBe(true)
  expect(press(cover, 1200)).toBe(false)
})

it('accepts the presses of users who read quickly', () => {
  expect(press(printedPage, 1600)).toBe(false)
  expect(press(printedPage, 1200, /* clientX */ 600)).toBe(false)
  const pressOfEnterKey = {target: cover, detail: 0, timeStamp: 1000, clientX: 500, clientY: 600}
  click(pressOfEnterKey)
  expect(press(printedPage, 1200)).toBe(false)
})
