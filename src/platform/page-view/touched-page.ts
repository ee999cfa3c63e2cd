/** The web page on which the user has a finger. */
let touched: Document | undefined

export const trackTouch = (page: Window) => {
  const {document} = page
  const note = ({touches}: TouchEvent) => void (touched = touches.length > 0 ? document : undefined)
  for (const event of ['touchstart', 'touchend', 'touchcancel'] as const) {
    page.addEventListener(event, note, {capture: true, passive: true})
  }
}

/**
 * Removes the iframe of a web page. If the user has a finger on the page, the iframe is only hidden until the finger is lifted:
 * after an iframe was removed during a touch, Chromium sends no more `pointerdown` events to the app.
 */
export function removeAfterTouch(frame: HTMLIFrameElement) {
  // Not all browsers have `moveBefore`.
  if (frame.contentDocument !== touched || !('moveBefore' in document.body)) return frame.remove()
  // With `display: none`, Firefox wouldn't report the end of the touch.
  frame.style.visibility = 'hidden'
  // The parent element may be removed during the touch. Unlike `append`, `moveBefore` doesn't reload the page.
  document.body.moveBefore(frame, null)
  const remove = (event: TouchEvent) => {
    if (event.touches.length > 0) return
    // Otherwise the browser would send a `click` to the element behind the iframe.
    if (event.cancelable) event.preventDefault()
    frame.remove()
  }
  for (const event of ['touchend', 'touchcancel'] as const) frame.contentWindow!.addEventListener(event, remove, true)
}
