import type {Host} from '../host'

export const {host} = globalThis as unknown as {host: Host}

export const isIos = host.system === 'ios'

/** Bytes of the host are of no use to the application: its own `Uint8Array` is another one. */
export const own = (bytes: Uint8Array) => new Uint8Array(bytes)

export const later = <Value>(value: Value, milliseconds = 1) =>
  new Promise<Value>(resolve => host.timers.setTimeout(() => resolve(value), milliseconds))
