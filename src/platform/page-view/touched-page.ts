/** The web pages on which the user has a finger, by the pointer id of the finger. */
const touched = new Map<number, Document>()

export const trackTouch = (page: Window) => {
  const {document} = page
  const note = ({type, pointerType, pointerId}: PointerEvent) => {
    if (type === 'pointerdown' && pointerType === 'touch') touched.set(pointerId, document)
    else touched.delete(pointerId)
  }
  // Browsers emit `pointercancel` when the user starts to scroll. The page can then be removed, even before the finger is lifted.
  for (const event of ['pointerdown', 'pointerup', 'pointercancel'] as const) page.addEventListener(event, note, true)
}

/**
 * Removes the iframe of a web page. If the user has a finger on the page, the iframe is only hidden until the finger is lifted:
 * after an iframe was removed during a touch, Chromium sends no more `pointerdown` events to the app.
 */
export function removeAfterTouch(frame: HTMLIFrameElement) {
  const isTouched = () => [...touched.values()].includes(frame.contentDocument!)
  // Not all browsers have `moveBefore`.
  if (!isTouched() || !('moveBefore' in document.body)) return frame.remove()
  // With `display: none`, Firefox wouldn't report the end of the touch.
  frame.style.visibility = 'hidden'
  // The parent element may be removed during the touch. Unlike `append`, `moveBefore` doesn't reload the page.
  document.body.moveBefore(frame, null)
  const waiting = new AbortController()
  const remove = (event: Event) => {
    if (isTouched()) return
    // Otherwise the browser would send a `click` to the element behind the iframe.
    if (event.cancelable) event.preventDefault()
    frame.remove()
    waiting.abort()
  }
  // If another finger was on the app first, `touchend` is sent to the app and not to the page.
  for (const target of [window, frame.contentWindow!]) {
    for (const event of ['touchend', 'pointercancel']) {
      target.addEventListener(event, remove, {capture: true, signal: waiting.signal})
    }
  }
}
