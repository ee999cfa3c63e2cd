import type {createPointerHand, Pointer} from './pointer-hand'

/** Hands the pointers over an element on, placed from its top left corner. */
export const listenToPointers = (element: HTMLElement, hand: ReturnType<typeof createPointerHand>) => {
  let corner = {left: 0, top: 0}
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
      element.setPointerCapture(event.pointerId)
      hand.down(toPointer(event))
    },
    pointermove: (event: PointerEvent) => hand.move(toPointer(event)),
    pointerup: (event: PointerEvent) => hand.up(toPointer(event)),
    pointercancel: (event: PointerEvent) => hand.up(toPointer(event), true),
    dragstart: (event: Event) => event.preventDefault(),
  }
  const leaving = new AbortController()
  for (const [name, listener] of Object.entries(listeners)) {
    element.addEventListener(name, listener as EventListener, {signal: leaving.signal})
  }
  return () => leaving.abort()
}
