import {cancelAnimation, Easing, useSharedValue, withDecay, withTiming} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'

import {
  type Box,
  clamp,
  findBounds,
  keepInside,
  keepPlace,
  MAX_SCALE,
  readingScale,
  rubberBand,
  type Size,
  type Zoom,
  zoomAround,
} from './zoom'

/** `content` is the position of the current spread's pages in the view, and `lastSpread` the index of the last spread. */
export type SpreadLayout = {view: Size; content: Box; pageWidth: number; lastSpread: number}

export type SettledPosition = {spread: number; zoom: Zoom}

type Listeners = {
  /** Called when the pages have stopped moving. */
  onSettled: (rest: SettledPosition) => void
  /** Called when a page turn starts whose target isn't a neighbour of the current spread. */
  onLongTurn: (spread: number) => void
}

/**
 * Shortest and longest duration of a page turn in milliseconds. The actual duration depends on the finger's speed and the
 * distance.
 */
const TURN = {from: 90, to: 240}
const FLICK = 250
const SETTLE = {duration: 220}

/**
 * Returns the duration of a page turn. If the page continues in the direction of the finger, it keeps the finger's speed.
 * Otherwise it moves slowly.
 */
const findDuration = (distance: number, velocity: number) => {
  'worklet'
  const longest = TURN.from + (TURN.to - TURN.from) * Math.min(Math.abs(distance), 1)
  return velocity * distance > 0 ? clamp((1400 * distance) / velocity, {from: TURN.from, to: longest}) : longest
}

/** A page that is dragged beyond its bounds follows the finger more slowly. */
const pull = (value: number, change: number, range: {from: number; to: number}) => {
  'worklet'
  return value + (value + change < range.from || value + change > range.to ? change * 0.4 : change)
}

/**
 * Moves the pages according to the user's gestures. All functions can run on the UI thread.
 *
 * At rest, `place`, `zoomed` and `heading` are equal, `grip` is "none", and `running` (the number of active animations) is 0.
 * Other states:
 * - A finger turns the page (`grip` is "turn"): `place` follows the finger, `zoomed` doesn't change.
 * - An animation turns the page (`running` is 1): `place` moves to `heading`. `zoomed` changes at the end.
 * - Fingers move or zoom the page (`grip` is "move" or "pinch"): only `scale`, `x` and `y` change.
 * - A zoomed page glides on after a drag (`running` is 2, `gliding` is true).
 * - An animation changes the zoom (`running` is 3).
 */
export const usePageMotion = (firstSpread: number, stage: SpreadLayout, {onSettled, onLongTurn}: Listeners) => {
  const {view, content, pageWidth, lastSpread} = stage
  /** The spread on screen. A fraction while a page turns. */
  const place = useSharedValue(firstSpread)
  /** The spread that `scale`, `x` and `y` apply to. All other spreads are displayed without a zoom. */
  const zoomed = useSharedValue(firstSpread)
  const scale = useSharedValue(1)
  const x = useSharedValue(0)
  const y = useSharedValue(0)
  const grip = useSharedValue<'none' | 'turn' | 'move' | 'pinch'>('none')
  /** Number of animations that haven't ended. */
  const running = useSharedValue(0)
  const gliding = useSharedValue(false)
  /** Target of the latest page turn. `step` counts from this spread, so that several quick steps add up. */
  const heading = useSharedValue(firstSpread)
  /** Whether the last touch stopped a gliding page. Such a touch doesn't count as a tap. */
  const caught = useSharedValue(false)
  /** Direction of the page turn that the current touch interrupted: -1, 1, or 0 if there was none. */
  const turning = useSharedValue(0)

  const zoomNow = (): Zoom => {
    'worklet'
    return {scale: scale.get(), x: x.get(), y: y.get()}
  }

  const setZoom = (zoom: Zoom) => {
    'worklet'
    scale.set(zoom.scale)
    x.set(zoom.x)
    y.set(zoom.y)
  }

  const rest = () => {
    'worklet'
    running.set(0)
    gliding.set(false)
    scheduleOnRN(onSettled, {spread: zoomed.get(), zoom: zoomNow()})
  }

  const endOne = (finished?: boolean) => {
    'worklet'
    if (!finished || !running.get()) return
    running.set(running.get() - 1)
    if (!running.get()) rest()
  }

  const stop = () => {
    'worklet'
    running.set(0)
    gliding.set(false)
    for (const value of [place, scale, x, y]) cancelAnimation(value)
  }

  /** Makes a spread the current one. Resets the zoom, unless the spread was on screen already. */
  const makeCurrent = (spread: number) => {
    'worklet'
    place.set(spread)
    heading.set(spread)
    if (zoomed.get() === spread) return
    zoomed.set(spread)
    setZoom({scale: 1, x: 0, y: 0})
  }

  const arrive = (spread: number) => {
    'worklet'
    makeCurrent(spread)
    rest()
  }

  const turnTo = (spread: number, velocity = 0) => {
    'worklet'
    stop()
    const target = clamp(spread, {from: 0, to: lastSpread})
    if (target === place.get()) return arrive(target)
    running.set(1)
    if (Math.abs(target - zoomed.get()) > 1) scheduleOnRN(onLongTurn, target)
    heading.set(target)
    place.set(
      withTiming(
        target,
        {duration: findDuration(target - place.get(), velocity), easing: Easing.out(Easing.quad)},
        finished => finished && arrive(target),
      ),
    )
  }

  const zoomTo = (zoom: Zoom) => {
    'worklet'
    stop()
    const target = keepInside(view, content, zoom)
    running.set(3)
    scale.set(withTiming(target.scale, SETTLE, endOne))
    x.set(withTiming(target.x, SETTLE, endOne))
    y.set(withTiming(target.y, SETTLE, endOne))
  }

  const glide = (velocityX: number, velocityY: number) => {
    'worklet'
    const bounds = findBounds(view, content, scale.get())
    running.set(2)
    gliding.set(true)
    const along = (velocity: number, {from, to}: {from: number; to: number}) =>
      withDecay({velocity, deceleration: 0.996, clamp: [from, to], rubberBandEffect: true, rubberBandFactor: 0.9}, endOne)
    x.set(along(velocityX, bounds.x))
    y.set(along(velocityY, bounds.y))
  }

  /** Whether a zoomed page has reached its edge, so that dragging it further turns the page. */
  const isAgainstEdge = (dx: number, dy: number) => {
    'worklet'
    if (Math.abs(dx) < Math.abs(dy) * 1.5) return false
    const bounds = findBounds(view, content, scale.get()).x
    return dx > 0 ? x.get() >= bounds.to - 1 : x.get() <= bounds.from + 1
  }

  const chooseGrip = (dx: number, dy: number) => {
    'worklet'
    if (place.get() !== zoomed.get()) return 'turn'
    if (scale.get() > 1) return isAgainstEdge(dx, dy) ? 'turn' : 'move'
    return Math.abs(dx) >= Math.abs(dy) ? 'turn' : 'none'
  }

  /** Called when a finger touches the page. Stops a gliding page. */
  const touch = () => {
    'worklet'
    caught.set(gliding.get())
    if (!gliding.get()) return
    stop()
    rest()
  }

  const dragStart = (dx: number, dy: number) => {
    'worklet'
    if (grip.get() === 'pinch') return
    stop()
    turning.set(Math.sign(heading.get() - place.get()))
    grip.set(chooseGrip(dx, dy))
  }

  /** Starts to move a zoomed page. Unlike `dragStart`, never turns the page. Returns false if the page isn't zoomed. */
  const startMove = () => {
    'worklet'
    if (scale.get() <= 1 || place.get() !== zoomed.get()) return false
    stop()
    grip.set('move')
    return true
  }

  const drag = (dx: number, dy: number) => {
    'worklet'
    if (grip.get() === 'turn') {
      const isBeyond = place.get() < 0 || place.get() > lastSpread
      place.set(place.get() - (dx / view.width) * (isBeyond ? 0.35 : 1))
    } else if (grip.get() !== 'none') {
      const bounds = findBounds(view, content, scale.get())
      x.set(pull(x.get(), dx, bounds.x))
      y.set(pull(y.get(), dy, bounds.y))
    }
  }

  const findTarget = (flick: number) => {
    'worklet'
    if (!flick) return Math.round(place.get())
    // A flick during a page turn in the same direction turns one more page.
    if (flick === turning.get()) return heading.get() + flick
    return flick > 0 ? Math.floor(place.get()) + 1 : Math.ceil(place.get()) - 1
  }

  /** Takes velocities in points per second. */
  const dragEnd = (velocityX: number, velocityY: number) => {
    'worklet'
    const ended = grip.get()
    if (ended === 'pinch') return
    grip.set('none')
    if (ended === 'move') return glide(velocityX, velocityY)
    if (ended === 'none' && place.get() === zoomed.get()) return
    turnTo(findTarget(Math.abs(velocityX) > FLICK ? -Math.sign(velocityX) : 0), -velocityX / view.width)
  }

  const pinchStart = () => {
    'worklet'
    stop()
    makeCurrent(clamp(Math.round(place.get()), {from: 0, to: lastSpread}))
    grip.set('pinch')
  }

  const pinch = (change: number, focalX: number, focalY: number) => {
    'worklet'
    const next = rubberBand(scale.get() * change, {from: 1, to: MAX_SCALE}, 0.5)
    setZoom(zoomAround(zoomNow(), next, focalX, focalY))
  }

  const pinchEnd = (focalX: number, focalY: number) => {
    'worklet'
    grip.set('none')
    zoomTo(zoomAround(zoomNow(), clamp(scale.get(), {from: 1, to: MAX_SCALE}), focalX, focalY))
  }

  /** Zooms around a point, by default the centre of the view. */
  const zoomBy = (factor: number, atX?: number, atY?: number) => {
    'worklet'
    const next = clamp(scale.get() * factor, {from: 1, to: MAX_SCALE})
    zoomTo(zoomAround(zoomNow(), next, atX ?? view.width / 2, atY ?? view.height / 2))
  }

  /** Zooms to the width of a text column, or back to the whole page. */
  const doubleTap = (atX: number, atY: number) => {
    'worklet'
    zoomBy(scale.get() > 1.05 ? 0 : readingScale(pageWidth), atX, atY)
  }

  const step = (by: number) => {
    'worklet'
    turnTo(heading.get() + by)
  }

  /** Moves a zoomed page by a fraction of the view. Returns false if it can't move any further. */
  const shift = (dx: number, dy: number) => {
    'worklet'
    const now = zoomNow()
    const target = keepInside(view, content, {...now, x: now.x + dx * view.width, y: now.y + dy * view.height})
    if (now.scale <= 1 || (Math.abs(target.x - now.x) < 1 && Math.abs(target.y - now.y) < 1)) return false
    zoomTo(target)
    return true
  }

  /** Displays a spread without an animation and without a zoom. */
  const jumpTo = (spread: number) => {
    'worklet'
    stop()
    grip.set('none')
    makeCurrent(spread)
    setZoom({scale: 1, x: 0, y: 0})
    rest()
  }

  return {
    values: {place, zoomed, scale, x, y, caught},
    commands: {touch, dragStart, startMove, drag, dragEnd, pinchStart, pinch, pinchEnd, doubleTap, zoomBy, step, shift},
    turnTo,
    jumpTo,
    /**
     * Adapts to a new size of the view. Resets the zoom, but doesn't interrupt a page turn. If only the height has changed, for
     * example because the audio player appeared, pass the previous layout as `before`: a zoomed page then keeps its zoom and
     * position.
     */
    refit: (before?: Box) => {
      'worklet'
      if (grip.get() === 'turn' || place.get() !== zoomed.get()) return setZoom({scale: 1, x: 0, y: 0})
      if (!before || scale.get() <= 1) return jumpTo(zoomed.get())
      stop()
      setZoom(keepInside(view, content, keepPlace(zoomNow(), before, content)))
      rest()
    },
    /** Adapts to spreads that were inserted or removed before the current one. Page turns continue. */
    renumber: (by: number) => {
      'worklet'
      const target = heading.get() + by
      const isMoving = running.get() > 0
      stop()
      place.set(place.get() + by)
      zoomed.set(zoomed.get() + by)
      heading.set(target)
      if (grip.get() !== 'none') return
      if (place.get() !== target) turnTo(target)
      else if (isMoving) rest()
    },
  }
}

export type PageMotion = ReturnType<typeof usePageMotion>
