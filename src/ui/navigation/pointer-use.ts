import {isKeyboardNavigation} from '#/platform/key-events'

let isPointed = false

/**
 * Whether the last press came from a mouse or a finger. Screen readers send only a `click`, or a `mousedown` whose `detail` is 0.
 */
export const isUsingPointer = () => isPointed

addEventListener('mousedown', ({detail}) => void (isPointed = detail > 0), {capture: true})
addEventListener('click', ({detail}) => void (isPointed &&= detail > 0), {capture: true})

/** Ignores keys that are pressed while no element has the focus, because mouse users scroll with these keys. */
function noticeKeyboard(event: KeyboardEvent) {
  if (event.target !== document.body && isKeyboardNavigation(event)) isPointed = false
}
addEventListener('keydown', noticeKeyboard, {capture: true})
