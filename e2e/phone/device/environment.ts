import {host} from './host'

const {setTimeout, clearTimeout, setInterval, clearInterval} = host.timers
const started = Date.now()
export const now = () => Date.now() - started

const first = Promise.resolve()
export const soon = (work: () => void) => void first.then(work)

/** Filled by React Native with what the system may call. */
export const callable: Record<string, () => Record<string, (...args: unknown[]) => void>> = {}

Object.assign(globalThis, {
  global: globalThis,
  setTimeout,
  clearTimeout,
  setInterval,
  clearInterval,
  setImmediate: (work: () => void) => setTimeout(work, 0),
  requestAnimationFrame: (work: (time: number) => void) => setTimeout(() => work(now()), 16),
  cancelAnimationFrame: clearTimeout,
  queueMicrotask: soon,
  TextEncoder: class {
    encode = (text: string) => new Uint8Array(host.encodeText(text))
  },
  atob: (text: string) => Array.from(host.fromBase64(text), code => String.fromCharCode(code)).join(''),
  btoa: (text: string) => host.toBase64(Uint8Array.from(text, letter => letter.charCodeAt(0))),
  HermesInternal: {hasPromise: () => true, getRuntimeProperties: () => ({})},
  RN$Bridgeless: true,
  RN$registerCallableModule: (name: string, get: (typeof callable)[string]) => void (callable[name] = get),
  nativePerformanceNow: now,
  nativeLoggingHook: () => undefined,
})

// The phones' engine lacks these.
for (const name of ['WebAssembly', 'SharedArrayBuffer', 'Atomics']) Reflect.deleteProperty(globalThis, name)
for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'])
  Reflect.deleteProperty(Intl, name)
