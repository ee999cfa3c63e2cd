let probe: HTMLCanvasElement | undefined

/**
 * Browsers only report the loss for a canvas with a 2D context. Older versions of Chromium, such as 131, also require that the
 * canvas is visible and has been drawn on.
 */
function createProbe() {
  const canvas = document.createElement('canvas')
  Object.assign(canvas, {width: 1, height: 1, ariaHidden: 'true'})
  canvas.style.cssText = 'position: fixed; top: 0; left: 0; pointer-events: none'
  canvas.getContext('2d')!.clearRect(0, 0, 1, 1)
  document.body.append(canvas)
  return canvas
}

/**
 * Calls `listener` when the browser has lost its graphics memory. Cheap phones free this memory while the user is in another app.
 * The browser then emits the event when the user returns.
 */
export function onGraphicsMemoryLost(listener: () => void) {
  const canvas = (probe ??= createProbe())
  canvas.addEventListener('contextlost', listener)
  return () => canvas.removeEventListener('contextlost', listener)
}
