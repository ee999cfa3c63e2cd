/** In milliseconds. By then, the first screen has usually been rendered. */
const MAX_WAIT_MILLIS = 5000

/**
 * Runs a function when the app is idle. Many events are reported while the first screen renders, and processing them immediately
 * would delay that screen.
 */
export function runWhenIdle(task: () => void) {
  // Without a timeout, browsers sometimes never run the function after the tab has been in the background.
  if ('requestIdleCallback' in globalThis) requestIdleCallback(task, {timeout: MAX_WAIT_MILLIS})
  else setTimeout(task)
}
