const prefix = 'hosted-pages:'

/**
 * The local storage that framed pages of this origin see. On phones hosted pages have one apart from the application;
 * here they share the origin's, so theirs is the part below a prefix.
 */
export const pageStorageArea = (shared: Storage): Storage => {
  const keys = () => Object.keys(shared).filter(key => key.startsWith(prefix))
  const area = {
    getItem: (key: string) => shared.getItem(prefix + key),
    setItem: (key: string, value: string) => shared.setItem(prefix + key, value),
    removeItem: (key: string) => shared.removeItem(prefix + key),
    clear: () => keys().forEach(key => shared.removeItem(key)),
    key: (index: number) => keys()[index]?.slice(prefix.length) ?? null,
    get length() {
      return keys().length
    },
  }
  // Pages may also write `localStorage.name = value`.
  return new Proxy(area, {
    get: (target, key) => (key in target ? Reflect.get(target, key) : (area.getItem(String(key)) ?? undefined)),
    set: (_, key, value) => (area.setItem(String(key), String(value)), true),
    deleteProperty: (_, key) => (area.removeItem(String(key)), true),
    ownKeys: () => keys().map(key => key.slice(prefix.length)),
    getOwnPropertyDescriptor: (_, key) => {
      const value = area.getItem(String(key))
      return value === null ? undefined : {value, writable: true, enumerable: true, configurable: true}
    },
  })
}
