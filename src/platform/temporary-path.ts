/** Distinguishes temporary files if several browser windows download the same file. */
const windowId = Math.random().toString(36).slice(2)
let count = 0

/** Returns the path of a temporary file next to the target, unique for each transfer. */
export const getTemporaryPath = (target: string) => `${target}.${windowId}-${++count}.part`
