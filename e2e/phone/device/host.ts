import type {Host} from '../host'

export const {host} = globalThis as unknown as {host: Host}

export const isIos = host.system === 'ios'

/**
 * Copies bytes from Node.js into a `Uint8Array` of the app's own JavaScript context, because the app doesn't recognise arrays
 * from another context.
 */
export const copyBytes = (bytes: Uint8Array) => new Uint8Array(bytes)

export const later = <Value>(value: Value, milliseconds = 1) =>
  new Promise<Value>(resolve => host.timers.setTimeout(() => resolve(value), milliseconds))
