import {createStore} from 'zustand/vanilla'

/** Placeholder in the queue for a modal that is being dismissed. */
const DISMISSING = {}

/**
 * Milliseconds to wait until the system reports that a modal was shown or dismissed. It doesn't report the dismissal of an
 * unmounted modal. `SHORT_TIMEOUT` is for modals that close without an animation or were never shown.
 */
const SHOW_TIMEOUT = 3000
const DISMISS_TIMEOUT = 700
const SHORT_TIMEOUT = 50

/**
 * The open modals in their order. iOS presents only the first, and silently ignores any other until the first has been dismissed.
 */
export const modalQueue = createStore<{windows: object[]}>()(() => ({windows: []}))
const getQueue = () => modalQueue.getState().windows

let timer: ReturnType<typeof setTimeout> | undefined
function setQueue(windows: object[], onTimeout: () => void, timeoutMillis: number) {
  clearTimeout(timer)
  modalQueue.setState({windows})
  if (windows.length) timer = setTimeout(onTimeout, timeoutMillis)
}

const showFirst = (windows: object[]) => setQueue(windows, moveFirstToEnd, SHOW_TIMEOUT)
const waitForDismissal = (windows: object[], timeoutMillis: number) =>
  setQueue([DISMISSING, ...windows], onModalDismissed, timeoutMillis)

/**
 * Called if iOS doesn't present the first modal, because it is presenting something else, such as the share sheet. Moves the
 * modal to the end of the queue and tries the next one.
 */
function moveFirstToEnd() {
  const [first, ...otherWindows] = getQueue()
  waitForDismissal([...otherWindows, first!], SHORT_TIMEOUT)
}

export function openModal(window: object) {
  const queue = getQueue()
  if (queue.length) modalQueue.setState({windows: [...queue, window]})
  else showFirst([window])
}

export function closeModal(window: object, isAnimated: boolean) {
  const otherWindows = getQueue().filter(openWindow => openWindow !== window)
  if (getQueue()[0] === window) waitForDismissal(otherWindows, isAnimated ? DISMISS_TIMEOUT : SHORT_TIMEOUT)
  else modalQueue.setState({windows: otherWindows})
}

export function onModalShown() {
  if (getQueue()[0] !== DISMISSING) clearTimeout(timer)
}

export function onModalDismissed() {
  const [first, ...otherWindows] = getQueue()
  if (first === DISMISSING) showFirst(otherWindows)
}
