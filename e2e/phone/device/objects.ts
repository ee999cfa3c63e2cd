type Listener = (...args: unknown[]) => void

/** The base classes of Expo's native modules. */
export class EventEmitter {
  private listeners = new Map<string, Set<Listener>>()
  addListener(name: string, listener: Listener) {
    this.listeners.set(name, (this.listeners.get(name) ?? new Set()).add(listener))
    return {remove: () => this.removeListener(name, listener)}
  }
  removeListener(name: string, listener: Listener) {
    this.listeners.get(name)?.delete(listener)
  }
  removeAllListeners(name: string) {
    this.listeners.delete(name)
  }
  emit(name: string, ...args: unknown[]) {
    for (const listener of [...(this.listeners.get(name) ?? [])]) listener.apply(this, args)
  }
  listenerCount(name: string) {
    return this.listeners.get(name)?.size ?? 0
  }
}

export class SharedObject extends EventEmitter {
  release() {}
}
export class SharedRef extends SharedObject {}
export class NativeModule extends EventEmitter {}
