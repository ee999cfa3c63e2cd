// Calculations for the gestures of the image viewer. They run on the UI thread.

export const MIN_SCALE = 1
const MAX_SCALE = 5
/** Scale after a double tap. */
export const ZOOM_SCALE = 3
/**
 * The offset of a zoomed image is the finger's movement multiplied by this factor. The scale enlarges the offset: at scale 2, the
 * image moves as far as the finger.
 */
export const PAN_SENSITIVITY = 0.5
/** Distance of a downward drag after which the viewer closes. The images fade until this distance is reached. */
const DISMISS_THRESHOLD = 100
const DISMISS_VELOCITY = 500
const MAX_FADE = 0.2

const clamp = (value: number, min: number, max: number) => {
  'worklet'
  return Math.min(Math.max(value, min), max)
}

export const clampScale = (scale: number) => {
  'worklet'
  return clamp(scale, MIN_SCALE, MAX_SCALE)
}

/** Limits the movement of a zoomed image, so that no empty space appears beside it. `size` is the window's width or height. */
export const clampOffset = (offset: number, size: number, scale: number) => {
  'worklet'
  const limit = (size * (scale - 1)) / (2 * scale)
  return clamp(offset, -limit, limit)
}

export const shouldDismiss = (distance: number, velocity = 0) => {
  'worklet'
  return velocity > DISMISS_VELOCITY || distance > DISMISS_THRESHOLD
}

export const getDismissOpacity = (distance: number) => {
  'worklet'
  return 1 - MAX_FADE * Math.min(distance / DISMISS_THRESHOLD, 1)
}
