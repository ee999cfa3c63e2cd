import type {createGestureRecognizer, Pointer} from './gesture-recognizer'

/** Whether the event belongs to an element that handles taps itself, such as a link in an advertisement. */
const handlesTapsItself = ({target}: Event) =>
  target instanceof Element && target.closest('a, button, [role="link"], [role="button"]')

/**
 * Passes pointer events to the gesture recogniser, with positions relative to the element.
 * Calls `onPress` for screen readers, which send only a `click`, or a `mousedown` whose `detail` is 0.
 */
export const listenToPointers = (
  element: HTMLElement,
  recognizer: ReturnType<typeof createGestureRecognizer>,
  onPress: () => void,
) => {
  let origin = {left: 0, top: 0}
  let isScreenReaderPress = false
  const toPointer = ({pointerId, pointerType, clientX, clientY, timeStamp}: PointerEvent): Pointer => ({
    id: pointerId,
    x: clientX - origin.left,
    y: clientY - origin.top,
    time: timeStamp,
    isMouse: pointerType === 'mouse',
  })
  const listeners = {
    pointerdown: (event: PointerEvent) => {
      if (event.button !== 0) return
      origin = element.getBoundingClientRect()
      // Links receive no `click` while the pointer is captured.
      if (!handlesTapsItself(event)) element.setPointerCapture(event.pointerId)
      recognizer.down(toPointer(event))
    },
    pointermove: (event: PointerEvent) => {
      recognizer.move(toPointer(event))
      if (recognizer.isDraggingOrPinching() && !element.hasPointerCapture(event.pointerId))
        element.setPointerCapture(event.pointerId)
    },
    mousedown: ({detail}: MouseEvent) => void (isScreenReaderPress = !detail),
    // Presses of screen readers are handled by `click`, so they don't count as taps.
    pointerup: (event: PointerEvent) => recognizer.up(toPointer(event), isScreenReaderPress),
    pointercancel: (event: PointerEvent) => recognizer.up(toPointer(event), /* isCancelled */ true),
    click: (event: MouseEvent) => {
      if ((isScreenReaderPress || !event.detail) && !handlesTapsItself(event)) onPress()
      isScreenReaderPress = false
    },
    dragstart: (event: Event) => event.preventDefault(),
  }
  const abortController = new AbortController()
  for (const [name, listener] of Object.entries(listeners)) {
    element.addEventListener(name, listener as EventListener, {signal: abortController.signal})
  }
  return () => abortController.abort()
}
