/** Phones move by themselves. */
export const tabKeys = {}
