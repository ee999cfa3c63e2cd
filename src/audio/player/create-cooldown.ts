/**
 * Returns a function that runs the callback it receives, unless the function was already called in the last `millis`
 * milliseconds.
 */
export function createCooldown(millis: number) {
  let lastTry = -Infinity
  return (call: () => void) => {
    const isQuiet = Date.now() - lastTry >= millis
    lastTry = Date.now()
    if (isQuiet) call()
  }
}
