// The arithmetic of the image viewer's gestures. It runs on the thread that draws.

export const MIN_SCALE = 1
const MAX_SCALE = 5
/** Of a double tap. */
export const ZOOM_SCALE = 3
/** Share of the finger's way that the picture is shifted by, in its own scaled units. */
export const PAN_SENSITIVITY = 0.5
/** Downward drag beyond which a release closes the viewer, and at which it has faded. */
const DISMISS_THRESHOLD = 100
const FAST_SWIPE = 500
const FADE = 0.2

const clamp = (value: number, from: number, to: number) => {
  'worklet'
  return Math.min(Math.max(value, from), to)
}

export const clampScale = (scale: number) => {
  'worklet'
  return clamp(scale, MIN_SCALE, MAX_SCALE)
}

/** No edge of the zoomed page comes inside the window. `size` is the window's width or height. */
export const clampShift = (shift: number, size: number, scale: number) => {
  'worklet'
  const limit = (size * (scale - 1)) / (2 * scale)
  return clamp(shift, -limit, limit)
}

export const isDismissed = (way: number, speed = 0) => {
  'worklet'
  return speed > FAST_SWIPE || way > DISMISS_THRESHOLD
}

export const getDismissOpacity = (way: number) => {
  'worklet'
  return 1 - FADE * Math.min(way / DISMISS_THRESHOLD, 1)
}
