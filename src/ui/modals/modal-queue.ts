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
export const modalQueue = createStore<{modals: object[]}>()(() => ({modals: []}))
const getQueue = () => modalQueue.getState().modals

let timer: ReturnType<typeof setTimeout> | undefined
function setQueue(modals: object[], onTimeout: () => void, timeoutMillis: number) {
  clearTimeout(timer)
  modalQueue.setState({modals})
  if (modals.length) timer = setTimeout(onTimeout, timeoutMillis)
}

const showFirst = (modals: object[]) => setQueue(modals, moveFirstToEnd, SHOW_TIMEOUT)
/** Shows the first of `modals` when the system reports that the previous modal was dismissed, or after the timeout. */
const showAfterDismissal = (modals: object[], timeoutMillis: number) =>
  setQueue([DISMISSING, ...modals], onModalDismissed, timeoutMillis)

/**
 * Called if iOS doesn't present the first modal, because it is presenting something else, such as the share sheet. Moves the
 * modal to the end of the queue and tries the next one.
 */
function moveFirstToEnd() {
  const [first, ...otherModals] = getQueue()
  // The system won't report a dismissal, because the modal was never shown. So the next one is shown after the timeout.
  showAfterDismissal([...otherModals, first!], SHORT_TIMEOUT)
}

export function openModal(modal: object) {
  const queue = getQueue()
  if (queue.length) modalQueue.setState({modals: [...queue, modal]})
  else showFirst([modal])
}

export function closeModal(modal: object, isAnimated: boolean) {
  const otherModals = getQueue().filter(queuedModal => queuedModal !== modal)
  if (getQueue()[0] === modal) showAfterDismissal(otherModals, isAnimated ? DISMISS_TIMEOUT : SHORT_TIMEOUT)
  else modalQueue.setState({modals: otherModals})
}

export function onModalShown() {
  if (getQueue()[0] !== DISMISSING) clearTimeout(timer)
}

export function onModalDismissed() {
  const [first, ...otherModals] = getQueue()
  if (first === DISMISSING) showFirst(otherModals)
}
