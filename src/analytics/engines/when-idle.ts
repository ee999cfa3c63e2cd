/** Defers work until the app is idle: dozens of events are reported while the first screen renders. */
export const whenIdle: (work: () => void) => void = globalThis.requestIdleCallback ?? setTimeout
