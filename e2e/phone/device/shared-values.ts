import {host} from './host'

type Thread = typeof globalThis & {
  __valueUnpacker: (packed: object) => unknown
  __remoteFunctionUnpacker: (name?: string) => object
  __shareableHostUnpacker: (initial: unknown, decorate?: unknown) => unknown
  __callMicrotasks?: () => void
  Object: ObjectConstructor
}
type Reader = (thread: Thread) => unknown
type Work = (...args: unknown[]) => unknown

const application = globalThis as Thread
export const uiThread = host.uiThread as Thread

/**
 * The app's thread and the UI thread don't share memory, so they exchange serialized values. This map contains, for each
 * serialized value, the function that recreates it on a thread.
 */
const readers = new WeakMap<object, Reader>()

const pack = (reader: Reader) => {
  const packed = {__serializableRef: true}
  readers.set(packed, reader)
  return packed
}

export const deserialize = (packed: unknown, thread: Thread) => {
  const reader = readers.get(packed as object)
  return reader ? reader(thread) : packed
}

const once = (make: Reader): Reader => {
  const made = new Map<Thread, unknown>()
  return thread => {
    if (!made.has(thread)) made.set(thread, make(thread))
    return made.get(thread)
  }
}

const asIs = (value?: unknown) => pack(() => value)

const packObject = (properties: object, isKept = false) => {
  const make: Reader = thread => {
    const made = new thread.Object() as Record<string, unknown>
    for (const [name, value] of Object.entries(properties)) made[name] = deserialize(value, thread)
    return made
  }
  return pack(isKept ? once(make) : make)
}

/**
 * Serializes a worklet, which can run on either thread, or an initializer, which creates its value on the thread that uses it
 * first.
 */
const packCode = (properties: object) => {
  const object = packObject(properties)
  return pack(once(thread => thread.__valueUnpacker(deserialize(object, thread) as object)))
}

const packList = (items: unknown[]) => pack(thread => thread.Array.from(items, item => deserialize(item, thread)))

/**
 * Serializes a function that isn't a worklet. It runs only on the thread that has created it, and the other thread gets a
 * reference.
 */
const packFunction = (work: Work, home = application) => {
  const away = home === application ? uiThread : application
  const name = away.__remoteFunctionUnpacker(work.name)
  const reader: Reader = thread => (thread === home ? work : name)
  readers.set(name, reader)
  return pack(reader)
}

/** The UI thread runs its microtasks only when this function is called. */
export const runMicrotasks = () => uiThread.__callMicrotasks?.()

const run = (packed: object) => {
  const result = (deserialize(packed, uiThread) as Work)()
  runMicrotasks()
  return result
}

const soon = (work: () => void) => void host.timers.setTimeout(work, 0)

/** Simulates the native side of `react-native-worklets`. */
export const worklets = {
  loadUnpackers: (...codes: string[]) =>
    codes.forEach((code, index) => index % 3 === 0 && uiThread.eval(`(${code})`).call({__closure: {}})),
  createSerializableString: asIs,
  createSerializableNumber: asIs,
  createSerializableBoolean: asIs,
  createSerializableBigInt: asIs,
  createSerializableHostObject: asIs,
  createSerializableSynchronizable: asIs,
  createSerializableNull: () => asIs(null),
  createSerializableUndefined: () => asIs(),
  createSerializableArray: packList,
  createSerializableObject: packObject,
  createSerializableTurboModuleLike: (properties: object) => packObject(properties),
  createSerializableWorklet: packCode,
  createSerializableInitializer: packCode,
  createSerializableNonWorkletFunction: (work: Work) => packFunction(work),
  createSerializableLEGACY: (properties: object, source: unknown) => {
    if ('__workletHash' in properties || '__init' in properties) return packCode(properties)
    return typeof source === 'function' ? packFunction(source as Work, uiThread) : packObject(properties)
  },
  createSerializableSet: (values: unknown[]) => pack(thread => new thread.Set(values.map(value => deserialize(value, thread)))),
  createSerializableMap: (keys: unknown[], values: unknown[]) =>
    pack(thread => new thread.Map(keys.map((key, index) => [deserialize(key, thread), deserialize(values[index], thread)]))),
  createSerializableRegExp: (source: string, flags: string) => pack(thread => new thread.RegExp(source, flags)),
  createSerializableError: (name: string, message: string) => pack(thread => Object.assign(new thread.Error(message), {name})),
  /** Stores a value on the UI thread. The app's thread gets a handle. */
  createShareable: (_host: number, initial: object, _atOnce: boolean, decorate: object) => {
    const value = once(thread => thread.__shareableHostUnpacker(deserialize(initial, thread), deserialize(decorate, thread)))
    const handle: object = pack(thread => (thread === uiThread ? value(thread) : handle))
    return handle
  },

  scheduleOnUI: (list: object) =>
    soon(() => {
      for (const work of deserialize(list, uiThread) as Work[]) work()
      runMicrotasks()
    }),
  scheduleOnRuntimeWithId: (_: number, work: object) => soon(() => void run(work)),
  runOnUISync: (work: object) => deserialize(run(work), application),
  runOnRuntimeSyncWithId: (_: number, work: object) => deserialize(run(work), application),
  scheduleOnRN: (work: object, args?: object) =>
    soon(() => void (deserialize(work, application) as Work)(...(args ? (deserialize(args, application) as unknown[]) : []))),
  handlePromise: (settle: object, value: object) =>
    soon(() => void (deserialize(settle, application) as Work)(deserialize(value, application))),

  getStaticFeatureFlag: () => false,
  setDynamicFeatureFlag: () => undefined,
  getUIRuntimeHolder: () => ({}),
  getUISchedulerHolder: () => ({}),
}
