/** Dozens of events come while the first screen is drawn; what they tell can follow. */
export const whenIdle: (work: () => void) => void = globalThis.requestIdleCallback ?? setTimeout
