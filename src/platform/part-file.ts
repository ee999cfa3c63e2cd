/** Other windows of a browser may fetch the same file. */
const run = Math.random().toString(36).slice(2)
let count = 0

/** Where a transfer collects its bytes: beside the target, one for each transfer. */
export const partFileOf = (target: string) => `${target}.${run}-${++count}.part`
