import {isOfKeyboardUser} from '#/platform/own-keys'

let isPointed = false

/**
 * Whether mouse or finger pressed last. What a screen reader presses comes as a mere click, or with a mouse in the middle whose
 * clicks nobody has counted.
 */
export const hasPointed = () => isPointed

addEventListener('mousedown', ({detail}) => void (isPointed = detail > 0), {capture: true})
addEventListener('click', ({detail}) => void (isPointed &&= detail > 0), {capture: true})

/** Where nothing has the focus, who goes by mouse scrolls with his keys. */
function noticeKeyboard(event: KeyboardEvent) {
  if (event.target !== document.body && isOfKeyboardUser(event)) isPointed = false
}
addEventListener('keydown', noticeKeyboard, {capture: true})
