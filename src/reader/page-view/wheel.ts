import type {GestureCommands} from './touch-surface.types'

/** A wheel movement has ended if there was no event for this many milliseconds. */
const PAUSE = 140
const TURN_AFTER = 30

/**
 * Browsers report a trackpad pinch as wheel events with the Ctrl key. Other wheel events move a zoomed page, or turn the page if
 * it isn't zoomed.
 */
export const listenToWheel = (surface: HTMLElement, getCommands: () => GestureCommands) => {
  let movement: 'none' | 'pinch' | 'move' | 'turn' = 'none'
  let travelled = 0
  let at = {x: 0, y: 0}
  let timer: ReturnType<typeof setTimeout> | undefined

  const end = () => {
    if (movement === 'pinch') getCommands().pinchEnd(at.x, at.y)
    if (movement === 'move') getCommands().dragEnd(0, 0)
    movement = 'none'
  }

  const begin = (event: WheelEvent) => {
    const {left, top} = surface.getBoundingClientRect()
    at = {x: event.clientX - left, y: event.clientY - top}
    travelled = 0
    movement = event.ctrlKey ? 'pinch' : getCommands().startMove() ? 'move' : 'turn'
    if (movement === 'pinch') getCommands().pinchStart()
  }

  const listener = (event: WheelEvent) => {
    event.preventDefault()
    clearTimeout(timer)
    timer = setTimeout(end, PAUSE)
    if (movement !== 'none' && event.ctrlKey !== (movement === 'pinch')) end()
    if (movement === 'none') begin(event)
    const unit = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? 30 : 1
    const [dx, dy] = [event.deltaX * unit, event.deltaY * unit]
    if (movement === 'pinch') getCommands().pinch(Math.exp(-Math.min(Math.max(dy, -50), 50) / 120), at.x, at.y)
    if (movement === 'move') getCommands().drag(-dx, -dy)
    if (movement !== 'turn' || Math.abs(travelled) >= TURN_AFTER) return
    travelled += Math.abs(dx) > Math.abs(dy) ? dx : dy
    if (Math.abs(travelled) >= TURN_AFTER) getCommands().step(Math.sign(travelled))
  }

  surface.addEventListener('wheel', listener, {passive: false})
  return () => {
    clearTimeout(timer)
    surface.removeEventListener('wheel', listener)
  }
}
