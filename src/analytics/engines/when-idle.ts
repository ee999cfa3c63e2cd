/**
 * Runs work when the app is idle. Dozens of events are reported while the first screen renders, and processing them would delay
 * it.
 */
export const whenIdle: (work: () => void) => void = globalThis.requestIdleCallback ?? setTimeout
