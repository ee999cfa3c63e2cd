/** Runs inside the measured page: notes when frames come, and how long after a swipe the awaited page lies still and sharp. */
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
    /** The number of the page that lies still in the view, drawn from its PDF; 0 while there is none. */
    findSharpPage: () => number
    instrument: {frames: number[]; left: number; awaited: number; sharpAfter: number[]}
  }
}
