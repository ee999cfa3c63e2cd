/** Returns a function that ignores a call if less than `millis` have passed since the previous call. Ignored calls count too. */
export function createCooldown(millis: number) {
  let lastTry = -Infinity
  return (call: () => void) => {
    const isQuiet = Date.now() - lastTry >= millis
    lastTry = Date.now()
    if (isQuiet) call()
  }
}
