import {host} from './host'

let isPaused = false
const due = new Map<unknown, () => void>()
/** Pauses or continues all timers. Those that expire during the pause run when it ends. */
export const pauseTimers = (isSo: boolean) => {
  isPaused = isSo
  if (isSo) return
  for (const [timer, work] of due) {
    due.delete(timer)
    work()
  }
}

const timed =
  (start: (work: () => void, delay?: number) => unknown) =>
  (work: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) => {
    const timer: unknown = start(() => (isPaused ? void due.set(timer, () => work(...args)) : work(...args)), delay)
    return timer
  }
const [setTimeout, setInterval] = [timed(host.timers.setTimeout), timed(host.timers.setInterval)]
const clearTimeout = (timer: unknown) => {
  due.delete(timer)
  host.timers.clearTimeout(timer as NodeJS.Timeout)
}

const started = Date.now()
export const now = () => Date.now() - started

const first = Promise.resolve()
export const enqueueMicrotask = (work: () => void) => void first.then(work)

/** Modules that React Native has registered, so that native code can call them. */
export const callableModules: Record<string, () => Record<string, (...args: unknown[]) => void>> = {}

Object.assign(globalThis, {
  global: globalThis,
  setTimeout,
  clearTimeout,
  setInterval,
  clearInterval: clearTimeout,
  // React uses this function. It also renders while timers are paused.
  setImmediate: (work: () => void) => host.timers.setTimeout(work, 0),
  requestAnimationFrame: (work: (time: number) => void) => setTimeout(() => work(now()), 16),
  cancelAnimationFrame: clearTimeout,
  queueMicrotask: enqueueMicrotask,
  TextEncoder: class {
    encode = (text: string) => new Uint8Array(host.encodeText(text))
  },
  atob: (text: string) => Array.from(host.fromBase64(text), code => String.fromCharCode(code)).join(''),
  btoa: (text: string) => host.toBase64(Uint8Array.from(text, letter => letter.charCodeAt(0))),
  HermesInternal: {hasPromise: () => true, getRuntimeProperties: () => ({})},
  RN$Bridgeless: true,
  RN$registerCallableModule: (name: string, get: (typeof callableModules)[string]) => void (callableModules[name] = get),
  nativePerformanceNow: now,
  nativeLoggingHook: () => undefined,
})

// Hermes doesn't support these APIs.
for (const name of ['WebAssembly', 'SharedArrayBuffer', 'Atomics']) Reflect.deleteProperty(globalThis, name)
for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'])
  Reflect.deleteProperty(Intl, name)
