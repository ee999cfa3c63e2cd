import {createStore} from 'zustand/vanilla'

/** Holds the place of a window that is on its way out. */
const LEAVING = {}

/** The system tells when a window has come or gone, but not always: one whose owner was removed goes in silence. */
const COMES_WITHIN = 3000
const GOES_WITHIN = 700
const GOES_AT_ONCE = 50

/**
 * The windows that are open, in their order. An iPhone has room for the first alone: until that has left, it refuses
 * another one without a word.
 */
export const windowLine = createStore<{windows: object[]}>()(() => ({windows: []}))
const getLine = () => windowLine.getState().windows

let deadline: ReturnType<typeof setTimeout> | undefined
function setLine(windows: object[], act: () => void, within: number) {
  clearTimeout(deadline)
  windowLine.setState({windows})
  if (windows.length) deadline = setTimeout(act, within)
}

const showFirst = (windows: object[]) => setLine(windows, tryLater, COMES_WITHIN)
const holdPlace = (windows: object[], within: number) => setLine([LEAVING, ...windows], windowHasGone, within)

/** Something of the system's own stands in the way, as a sheet for sharing does. */
function tryLater() {
  const [first, ...others] = getLine()
  holdPlace([...others, first!], GOES_AT_ONCE)
}

export function openModal(window: object) {
  const line = getLine()
  if (line.length) windowLine.setState({windows: [...line, window]})
  else showFirst([window])
}

export function closeWindow(window: object, isAnimated: boolean) {
  const others = getLine().filter(each => each !== window)
  if (getLine()[0] === window) holdPlace(others, isAnimated ? GOES_WITHIN : GOES_AT_ONCE)
  else windowLine.setState({windows: others})
}

export function windowHasCome() {
  if (getLine()[0] !== LEAVING) clearTimeout(deadline)
}

export function windowHasGone() {
  const [first, ...others] = getLine()
  if (first === LEAVING) showFirst(others)
}
