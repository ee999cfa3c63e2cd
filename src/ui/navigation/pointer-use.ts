import {isKeyboardNavigation} from '#/platform/key-events'

let wasPointerUsed = false

/**
 * Whether the last press came from a mouse or a finger. Screen readers send only a `click`, or a `mousedown` whose `detail` is 0.
 */
export const isUsingPointer = () => wasPointerUsed

function handleMouseDown({detail}: MouseEvent) {
  wasPointerUsed = detail > 0
}
function handleClick({detail}: MouseEvent) {
  const isFromPointer = detail > 0
  if (!isFromPointer) wasPointerUsed = false
}
addEventListener('mousedown', handleMouseDown, {capture: true})
addEventListener('click', handleClick, {capture: true})

/** Ignores keys that are pressed while no element has the focus, because mouse users scroll with these keys. */
function handleKeyDown(event: KeyboardEvent) {
  if (event.target !== document.body && isKeyboardNavigation(event)) wasPointerUsed = false
}
addEventListener('keydown', handleKeyDown, {capture: true})
