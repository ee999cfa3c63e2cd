import {createStore} from 'zustand/vanilla'

/** Placeholder in the queue for a modal that is being dismissed. */
const LEAVING = {}

/**
 * Timeouts in milliseconds for the "shown" and "dismissed" events of the system. A modal that was unmounted sends no "dismissed"
 * event.
 */
const COMES_WITHIN = 3000
const GOES_WITHIN = 700
const GOES_AT_ONCE = 50

/**
 * The open modals in their order. iOS presents only the first, and silently ignores any other until the first has been dismissed.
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

/**
 * iOS is presenting something else, such as the share sheet. Moves the first modal to the end of the queue and tries the next.
 */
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
