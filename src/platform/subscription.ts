export type Unsubscribe = () => void

type Emitter<T> = {
  emit: (value: T) => void
  subscribe: (listener: (value: T) => void) => Unsubscribe
  readonly hasListeners: boolean
}

/** Resolves when the condition is true. The condition is checked again whenever the emitter emits. */
export const waitUntil = (isTrue: () => boolean, {subscribe}: Emitter<void>) =>
  new Promise<void>(resolve => {
    if (isTrue()) return resolve()
    const unsubscribe = subscribe(() => {
      if (!isTrue()) return
      unsubscribe()
      resolve()
    })
  })

export const createEmitter = <T>(): Emitter<T> => {
  /** Each subscription has its own entry, so that the same function can subscribe several times. */
  const listeners = new Set<{listener: (value: T) => void}>()
  return {
    emit: value => {
      for (const entry of [...listeners]) {
        // A previous listener may have removed this one.
        if (listeners.has(entry)) entry.listener(value)
      }
    },
    subscribe: listener => {
      const entry = {listener}
      listeners.add(entry)
      return () => void listeners.delete(entry)
    },
    get hasListeners() {
      return listeners.size > 0
    },
  }
}
