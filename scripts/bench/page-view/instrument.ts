/**
 * Runs in the measured page. Records the duration of each frame, and the time from a swipe until the next page is at rest and
 * sharp.
 */
export function installInstrument() {
  const state = {frames: [] as number[], left: 0, awaited: 0, sharpAfter: [] as number[]}
  let last = performance.now()
  const note = (now: number) => {
    state.frames.push(now - last)
    last = now
    if (state.awaited && state.left && window.findSharpPage() === state.awaited) {
      state.sharpAfter.push(performance.now() - state.left)
      state.awaited = 0
    }
    requestAnimationFrame(note)
  }
  requestAnimationFrame(note)
  addEventListener('touchend', () => (state.left = performance.now()), {capture: true, passive: true})
  window.instrument = state
}

declare global {
  interface Window {
    /** Returns the number of the page that is at rest and rendered from its PDF, or 0 if there is none. */
    findSharpPage: () => number
    instrument: {frames: number[]; left: number; awaited: number; sharpAfter: number[]}
  }
}
