/**
 * Runs a function when the app is idle. Many events are reported while the first screen renders, and processing them immediately
 * would delay that screen.
 */
export const whenIdle: (work: () => void) => void = globalThis.requestIdleCallback ?? setTimeout
