/** Returns a function that runs a call only if there was no other attempt within the given time. Ignored attempts count too. */
export function createCooldown(millis: number) {
  let lastTry = -Infinity
  return (call: () => void) => {
    const isQuiet = Date.now() - lastTry >= millis
    lastTry = Date.now()
    if (isQuiet) call()
  }
}
