type Run = (...parts: unknown[]) => void
type Define = (run: Run, ...facts: unknown[]) => void

let filesRun = 0
/** Returns how many modules of the bundle have run. A module runs when it is used for the first time. */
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

// The bundle assigns `__d`, the function that defines a module. This setter wraps the function, so that each module is counted
// when it runs.
let takeFile: Define | undefined
Object.defineProperty(globalThis, '__d', {
  get: () => takeFile,
  set: (define: Define) => void (takeFile = counted(define)),
})
