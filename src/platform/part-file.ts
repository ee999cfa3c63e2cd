let count = 0

/** Where a transfer collects its bytes: beside the target, one for each transfer. */
export const partFileOf = (target: string) => `${target}.${++count}.part`
