/*
 * Turns pointer events into the commands of a drag, pinch or double tap, and into `onTap` for a
 * single tap. `down` registers a pointer, and `move` and `up` ignore pointers that aren't
 * registered. One finger goes from pressed to dragging once it has moved far enough, and a second
 * finger starts a pinch from either state. A single tap is reported late, because a second one may
 * still follow.
 */
import {DOUBLE_TAP, type GestureCommands} from './touch-surface.types'

export type Pointer = {id: number; x: number; y: number; time: number; isMouse?: boolean}

const SLOP = {touch: 8, mouse: 4}
const LONG_PRESS = 500
/**
 * The finger's speed is calculated from the last `MEMORY` milliseconds of its movement, and from at least `SHORTEST`
 * milliseconds: a busy browser may deliver several events at once.
 */
const MEMORY = 100
const SHORTEST = 30

type Commands = Pick<
  GestureCommands,
  'touch' | 'dragStart' | 'drag' | 'dragEnd' | 'pinchStart' | 'pinch' | 'pinchEnd' | 'doubleTap'
>

const middleOf = (pointers: Pointer[]) => ({
  x: pointers.reduce((sum, {x}) => sum + x, 0) / pointers.length,
  y: pointers.reduce((sum, {y}) => sum + y, 0) / pointers.length,
})

/**
 * At least 1, so that the ratio of two spans never divides by zero.
 */
const spanOf = ([a, b]: Pointer[]) => (a && b ? Math.max(Math.hypot(a.x - b.x, a.y - b.y), 1) : 1)

/** Recognises taps, drags and pinches in the pointer events of a browser. */
export const createGestureRecognizer = (getCommands: () => Commands, onTap: (x: number, y: number) => void) => {
  const pointers = new Map<number, Pointer>()
  let state: 'idle' | 'pressed' | 'dragging' | 'pinching' = 'idle'
  let start: Pointer | undefined
  let trail: Pointer[] = []
  let earlierTap: {x: number; y: number; timer: ReturnType<typeof setTimeout>} | undefined

  const tapNow = () => {
    if (!earlierTap) return
    const {x, y, timer} = earlierTap
    clearTimeout(timer)
    earlierTap = undefined
    onTap(x, y)
  }

  // A tap near the waiting one makes a double tap. One further away reports the waiting tap at
  // once and then waits itself.
  const tap = ({x, y}: Pointer) => {
    if (earlierTap && Math.hypot(earlierTap.x - x, earlierTap.y - y) < DOUBLE_TAP.reach) {
      clearTimeout(earlierTap.timer)
      earlierTap = undefined
      return getCommands().doubleTap(x, y)
    }
    tapNow()
    earlierTap = {x, y, timer: setTimeout(tapNow, DOUBLE_TAP.wait)}
  }

  // Keeps the newest point that is at least `MEMORY` old and those after it: with points at 0, 40
  // and 90, one at 150 drops only the first.
  const follow = (pointer: Pointer) => {
    const oldest = trail.findLastIndex(({time}) => pointer.time - time >= MEMORY)
    trail = [...trail.slice(Math.max(oldest, 0)), pointer]
  }

  /** Returns 0 if the finger had stopped before it was lifted. */
  const velocity = (now: number) => {
    const last = trail.at(-1)
    if (!last || now - last.time >= MEMORY) return {x: 0, y: 0}
    // With points at 40, 90 and 150, measures from 90. If no point fits, the oldest one serves.
    const first = trail.find(({time}) => last.time - time < MEMORY && last.time - time >= SHORTEST) ?? trail[0]!
    const seconds = Math.max(last.time - first.time, 1) / 1000
    return {x: (last.x - first.x) / seconds, y: (last.y - first.y) / seconds}
  }

  const move = (pointer: Pointer) => {
    // Copied before the map changes, since the movement is the difference between both states.
    const before = [...pointers.values()]
    if (!pointers.has(pointer.id) || !start) return
    pointers.set(pointer.id, pointer)
    const now = [...pointers.values()]
    if (state === 'pressed') {
      const [dx, dy] = [pointer.x - start.x, pointer.y - start.y]
      const distance = Math.hypot(dx, dy)
      const slop = SLOP[pointer.isMouse ? 'mouse' : 'touch']
      if (distance < slop) return
      state = 'dragging'
      trail = [start, pointer]
      getCommands().dragStart(dx, dy)
      // The drag starts at the threshold (`slop`), so the page moves only by the distance beyond it.
      const beyond = 1 - slop / distance
      // A touch that moved 10 to the right passes 10 to `dragStart`, but only 2 to `drag`.
      return getCommands().drag(dx * beyond, dy * beyond)
    }
    // During a pinch the middle moves half as far as a single moving finger.
    const [from, to] = [middleOf(before), middleOf(now)]
    getCommands().drag(to.x - from.x, to.y - from.y)
    if (state === 'pinching') getCommands().pinch(spanOf(now) / spanOf(before), to.x, to.y)
    else follow(pointer)
  }

  return {
    move,
    /** True during a drag or a pinch. */
    isPulling: () => state === 'dragging' || state === 'pinching',
    down: (pointer: Pointer) => {
      // A third finger is never registered, so its moves and its lifting have no effect.
      if (pointers.size === 2) return
      pointers.set(pointer.id, pointer)
      if (pointers.size === 1) {
        getCommands().touch()
        state = 'pressed'
        start = pointer
      } else {
        state = 'pinching'
        getCommands().pinchStart()
      }
    },
    up: (pointer: Pointer, isCancelled = false) => {
      if (!pointers.has(pointer.id)) return
      // Calculated before the pointer is deleted, so that a pinch ends at the middle of both
      // fingers.
      const middle = middleOf([...pointers.values()])
      pointers.delete(pointer.id)
      if (state === 'pinching') {
        getCommands().pinchEnd(middle.x, middle.y)
        // The remaining finger may continue to drag the page.
        start = [...pointers.values()][0]
        state = 'pressed'
        // With this time the press is too long for a tap, and a drag measured from this point has
        // no speed.
        if (start) start = {...start, time: -Infinity}
        return
      }
      if (state === 'dragging') {
        const {x, y} = isCancelled ? {x: 0, y: 0} : velocity(pointer.time)
        getCommands().dragEnd(x, y)
      } else if (state === 'pressed' && start && !isCancelled && pointer.time - start.time < LONG_PRESS) tap(pointer)
      state = 'idle'
    },
  }
}
