/** Whether the element is in a slider, a tab bar or a pager. */
const isInHorizontalList = (element: Element | null): boolean =>
  !!element && (getComputedStyle(element).overflowX === 'auto' || isInHorizontalList(element.parentElement))

/**
 * Prevents a swipe over a horizontal list from going back in the browser's history when the list is at its start. Must be called
 * with the element under the mouse or finger before the swipe begins: on Windows and Linux, Chromium ignores
 * `overscroll-behavior` on the list and only respects it on the root element.
 */
export function preventSwipeBack(element: Element) {
  document.documentElement.style.overscrollBehaviorX = isInHorizontalList(element) ? 'contain' : ''
}
