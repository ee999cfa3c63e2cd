/**
 * The position of an element that had the focus. `around` lists its ancestors, starting with the parent: `part` is an ancestor,
 * and `next` is the child of this ancestor that follows the element.
 */
export interface FocusPosition {
  element: HTMLElement
  around: {part: Element; next: Element | null}[]
}

export function getFocusPosition(element: HTMLElement): FocusPosition {
  const around: FocusPosition['around'] = []
  for (let inner: Element = element; inner.parentElement; inner = inner.parentElement)
    around.push({part: inner.parentElement, next: inner.nextElementSibling})
  return {element, around}
}

/** Whether an element can still have the focus. Browsers update `document.activeElement` late after an element was hidden. */
export function isReachable(element: Element) {
  // Safari before 17.4 has no `checkVisibility`.
  const isShown = element.checkVisibility?.({visibilityProperty: true}) ?? element.isConnected
  return isShown && !element.closest('[inert]')
}

/** Text fields are left out: focusing one would open the keyboard on phones. */
const CONTROLS = 'button, a[href], [tabindex="0"]'

const comesAfter = (control: Element, start: Element) =>
  control === start || !!(start.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING)

/**
 * Returns the element that had the focus. If the element was removed, returns the nearest control, or `heading` if that is
 * closer.
 */
export function findFocusTarget({element, around}: FocusPosition, heading: HTMLElement | null | undefined) {
  if (isReachable(element)) return element
  for (const {part, next} of around) {
    if (heading && part.contains(heading)) return heading
    const controls = [...part.querySelectorAll<HTMLElement>(CONTROLS)].filter(
      control => control.tabIndex >= 0 && isReachable(control),
    )
    const following = next?.isConnected && controls.find(control => comesAfter(control, next))
    if (controls.length) return following || controls[0]
  }
  return heading
}

const isScrolled = (part: Element) =>
  part.scrollHeight > part.clientHeight && /auto|scroll/.test(getComputedStyle(part).overflowY)

/**
 * Returns the scroll container around an element that had the focus. If the container gets the focus, the arrow keys and the
 * space bar scroll it.
 */
export const findScrollContainer = ({element, around}: FocusPosition) =>
  [element, ...around.map(({part}) => part as HTMLElement)].find(part => isReachable(part) && isScrolled(part))
