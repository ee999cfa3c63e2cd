/**
 * Selects elements that handle keys themselves, such as text fields. While another element has the focus, the app handles the
 * keys.
 */
const KEY_HANDLING_ELEMENTS = 'input, textarea, select, [contenteditable], [role="slider"], [role="menu"]'

/** Whether the focused element handles this key itself. */
export const isKeyHandled = (event: KeyboardEvent) =>
  event.defaultPrevented || (event.target as Element).closest(KEY_HANDLING_ELEMENTS) !== null

/**
 * Selects open dialogs, popovers and the like. They handle key presses instead of the page below them. Without `:is()`, a browser
 * that doesn't support one of the selectors would reject the whole list.
 */
const OPEN_OVERLAYS = ':is(:modal, :popover-open:not([popover=manual]), :fullscreen, [aria-modal=true])'

function isInWindow(element: Element) {
  const {left, right, top, bottom} = element.getBoundingClientRect()
  const {clientWidth, clientHeight} = element.ownerDocument.documentElement
  return right > 0 && left < clientWidth && bottom > 0 && top < clientHeight
}

/**
 * Whether an element is visible. Closed menus may be positioned outside of the window. An open dialog may have no size of its
 * own, so its descendants are checked too.
 */
const isVisible = (element: Element) =>
  (element.checkVisibility?.({opacityProperty: true, visibilityProperty: true}) ?? true) &&
  [element, ...element.querySelectorAll('*')].some(isInWindow)

/** Whether a web page displays a dialog, a menu or the like. */
export const hasOpenDialog = (pageDocument: Document) => [...pageDocument.querySelectorAll(OPEN_OVERLAYS)].some(isVisible)

/**
 * Whether the key shows that the user navigates by keyboard. Typing text doesn't, because users of touch screens and mice do that
 * too.
 */
export const isKeyboardNavigation = (event: KeyboardEvent) => event.key === 'Tab' || !isKeyHandled(event)

const ARROW_STEPS: Partial<Record<string, number>> = {ArrowLeft: -1, ArrowRight: 1}

/**
 * Returns -1 for the left arrow key and 1 for the right one. Returns undefined if a modifier key is pressed, because the
 * combination is a browser shortcut.
 */
export const getArrowStep = ({key, ctrlKey, metaKey, altKey}: Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey' | 'altKey'>) =>
  ctrlKey || metaKey || altKey ? undefined : ARROW_STEPS[key]
