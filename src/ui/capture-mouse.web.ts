import type {PointerEvent} from 'react'

/**
 * Lets the user drag the mouse out of the area that has this handler. Otherwise an iframe next to the area would receive the
 * following mouse events. Capturing the mouse when it is pressed would block clicks on buttons in the area.
 */
export const captureMouse = {
  onPointerLeave({buttons, currentTarget, pointerId}: PointerEvent) {
    if (buttons) currentTarget.setPointerCapture(pointerId)
  },
}
