/** Lets a call through when none was tried for a while before it. */
export function createQuietGate(millis: number) {
  let lastTry = -Infinity
  return (call: () => void) => {
    const isQuiet = Date.now() - lastTry >= millis
    lastTry = Date.now()
    if (isQuiet) call()
  }
}
