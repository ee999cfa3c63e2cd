import type {createGestureRecognizer, Pointer} from './gesture-recognizer'

/** Whether the event belongs to an element that handles taps itself, such as a link in an advertisement. */
const actsByItself = ({target}: Event) => target instanceof Element && target.closest('a, button, [role="link"], [role="button"]')

/**
 * Passes pointer events to the gesture recogniser, with positions relative to the element.
 * Calls `onPress` for screen readers, which send only a `click`, or a `mousedown` whose `detail` is 0.
 */
export const listenToPointers = (
  element: HTMLElement,
  recognizer: ReturnType<typeof createGestureRecognizer>,
  onPress: () => void,
) => {
  let corner = {left: 0, top: 0}
  let isPress = false
  const toPointer = ({pointerId, pointerType, clientX, clientY, timeStamp}: PointerEvent): Pointer => ({
    id: pointerId,
    x: clientX - corner.left,
    y: clientY - corner.top,
    time: timeStamp,
    isMouse: pointerType === 'mouse',
  })
  const listeners = {
    pointerdown: (event: PointerEvent) => {
      if (event.button !== 0) return
      corner = element.getBoundingClientRect()
      if (!actsByItself(event)) element.setPointerCapture(event.pointerId)
      recognizer.down(toPointer(event))
    },
    pointermove: (event: PointerEvent) => {
      recognizer.move(toPointer(event))
      if (recognizer.isPulling() && !element.hasPointerCapture(event.pointerId)) element.setPointerCapture(event.pointerId)
    },
    mousedown: ({detail}: MouseEvent) => void (isPress = !detail),
    pointerup: (event: PointerEvent) => recognizer.up(toPointer(event), isPress),
    pointercancel: (event: PointerEvent) => recognizer.up(toPointer(event), true),
    click: (event: MouseEvent) => {
      if ((isPress || !event.detail) && !actsByItself(event)) onPress()
      isPress = false
    },
    dragstart: (event: Event) => event.preventDefault(),
  }
  const leaving = new AbortController()
  for (const [name, listener] of Object.entries(listeners)) {
    element.addEventListener(name, listener as EventListener, {signal: leaving.signal})
  }
  return () => leaving.abort()
}
