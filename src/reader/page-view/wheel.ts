import type {GestureCommands} from './touch-surface.types'

/** A wheel movement has ended if there was no event for this many milliseconds. */
const MOVEMENT_END_MILLIS = 140
const TURN_DISTANCE = 30

/**
 * Browsers report a trackpad pinch as wheel events with the Ctrl key. Other wheel events move a zoomed page, or turn the page if
 * it isn't zoomed.
 */
export const listenToWheel = (surface: HTMLElement, getCommands: () => GestureCommands) => {
  let movement: 'none' | 'pinch' | 'move' | 'turn' = 'none'
  let turnDistance = 0
  let pointer = {x: 0, y: 0}
  let timer: ReturnType<typeof setTimeout> | undefined

  const endMovement = () => {
    if (movement === 'pinch') getCommands().pinchEnd(pointer.x, pointer.y)
    if (movement === 'move') getCommands().dragEnd(0, 0)
    movement = 'none'
  }

  const startMovement = (event: WheelEvent) => {
    const {left, top} = surface.getBoundingClientRect()
    pointer = {x: event.clientX - left, y: event.clientY - top}
    turnDistance = 0
    movement = event.ctrlKey ? 'pinch' : getCommands().startMove() ? 'move' : 'turn'
    if (movement === 'pinch') getCommands().pinchStart()
  }

  const handleWheel = (event: WheelEvent) => {
    event.preventDefault()
    clearTimeout(timer)
    timer = setTimeout(endMovement, MOVEMENT_END_MILLIS)
    if (movement !== 'none' && event.ctrlKey !== (movement === 'pinch')) endMovement()
    if (movement === 'none') startMovement(event)
    const pixelsPerUnit = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? 30 : 1
    const [dx, dy] = [event.deltaX * pixelsPerUnit, event.deltaY * pixelsPerUnit]
    if (movement === 'pinch') getCommands().pinch(Math.exp(-Math.min(Math.max(dy, -50), 50) / 120), pointer.x, pointer.y)
    if (movement === 'move') getCommands().drag(-dx, -dy)
    if (movement !== 'turn' || Math.abs(turnDistance) >= TURN_DISTANCE) return
    turnDistance += Math.abs(dx) > Math.abs(dy) ? dx : dy
    if (Math.abs(turnDistance) >= TURN_DISTANCE) getCommands().step(Math.sign(turnDistance))
  }

  surface.addEventListener('wheel', handleWheel, {passive: false})
  return () => {
    clearTimeout(timer)
    surface.removeEventListener('wheel', handleWheel)
  }
}
