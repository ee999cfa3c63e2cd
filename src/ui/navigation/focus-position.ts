/**
 * The position of an element that had the focus. `ancestors` starts with the parent. `childAfterElement` is the child of the
 * ancestor that follows the element.
 */
export interface FocusPosition {
  element: HTMLElement
  ancestors: {ancestor: Element; childAfterElement: Element | null}[]
}

export function getFocusPosition(element: HTMLElement): FocusPosition {
  const ancestors: FocusPosition['ancestors'] = []
  for (let child: Element = element; child.parentElement; child = child.parentElement) {
    ancestors.push({ancestor: child.parentElement, childAfterElement: child.nextElementSibling})
  }
  return {element, ancestors}
}

/** Whether an element can still have the focus. Browsers update `document.activeElement` late after an element was hidden. */
export function canHaveFocus(element: Element) {
  // Safari before 17.4 has no `checkVisibility`.
  const isShown = element.checkVisibility?.({visibilityProperty: true}) ?? element.isConnected
  return isShown && !element.closest('[inert]')
}

/** Text fields are left out: focusing one would open the keyboard on phones. */
const CONTROLS = 'button, a[href], [tabindex="0"]'

const isAtOrAfter = (control: Element, start: Element) =>
  control === start || !!(start.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING)

/**
 * Returns the element that had the focus. If it was removed, searches its ancestors from the inside out for `heading` or a
 * control. The next control after the removed element is preferred to the first control of the ancestor.
 */
export function findFocusTarget({element, ancestors}: FocusPosition, heading: HTMLElement | null | undefined) {
  if (canHaveFocus(element)) return element
  for (const {ancestor, childAfterElement} of ancestors) {
    if (heading && ancestor.contains(heading)) return heading
    const controls = [...ancestor.querySelectorAll<HTMLElement>(CONTROLS)].filter(
      control => control.tabIndex >= 0 && !control.closest('[data-unseen]') && canHaveFocus(control),
    )
    if (!controls.length) continue
    const nextControl = childAfterElement?.isConnected && controls.find(control => isAtOrAfter(control, childAfterElement))
    return nextControl || controls[0]
  }
  return heading
}

const isScrollable = (element: Element) =>
  element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY)

/**
 * Returns the scroll container around an element that had the focus. If the container gets the focus, the arrow keys and the
 * space bar scroll it.
 */
export const findScrollContainer = ({element, ancestors}: FocusPosition) =>
  [element, ...ancestors.map(({ancestor}) => ancestor as HTMLElement)].find(
    ancestor => canHaveFocus(ancestor) && isScrollable(ancestor),
  )
