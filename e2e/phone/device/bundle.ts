type Run = (...parts: unknown[]) => void
type Define = (run: Run, ...facts: unknown[]) => void

let filesRun = 0
/** How many modules of the bundle have run. Each one runs when it is first used. */
export const countModulesRun = () => filesRun

const counted =
  (define: Define): Define =>
  (run, ...facts) =>
    define(
      (...parts) => {
        filesRun++
        run(...parts)
      },
      ...facts,
    )

// The bundle first sets `__d`, the function that registers its modules. The setter wraps it.
let takeFile: Define | undefined
Object.defineProperty(globalThis, '__d', {
  get: () => takeFile,
  set: (define: Define) => void (takeFile = counted(define)),
})
