type Run = (...parts: unknown[]) => void
type Define = (run: Run, ...facts: unknown[]) => void

let filesRun = 0
/** Each file of the bundle runs when something of it is first used. */
export const getFilesRun = () => filesRun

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

// The bundle begins with the function that takes its files.
let takeFile: Define | undefined
Object.defineProperty(globalThis, '__d', {
  get: () => takeFile,
  set: (define: Define) => void (takeFile = counted(define)),
})
