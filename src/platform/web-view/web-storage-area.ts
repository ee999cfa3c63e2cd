/**
 * A `Storage` object that contains only the entries of the browser's storage whose keys start with a prefix. The prefix belongs to
 * the user. It is looked up for each access, because it changes if the user signs out and in again while the page is open.
 */
export const createWebStorageArea = (browserStorage: Storage, findPrefix: () => string): Storage => {
  const getKeys = () => {
    const prefix = findPrefix()
    return Object.keys(browserStorage).flatMap(key => (key.startsWith(prefix) ? key.slice(prefix.length) : []))
  }
  const area = {
    getItem: (key: string) => browserStorage.getItem(findPrefix() + key),
    setItem: (key: string, value: string) => browserStorage.setItem(findPrefix() + key, value),
    removeItem: (key: string) => browserStorage.removeItem(findPrefix() + key),
    clear: () => getKeys().forEach(area.removeItem),
    key: (index: number) => getKeys()[index] ?? null,
    get length() {
      return getKeys().length
    },
  }
  // Pages may also use keys as properties: `localStorage.theme = 'dark'`, `'theme' in localStorage`.
  return new Proxy(area, {
    get: (target, key) => (key in target ? Reflect.get(target, key) : (area.getItem(String(key)) ?? undefined)),
    has: (target, key) => key in target || area.getItem(String(key)) !== null,
    set: (_, key, value) => {
      area.setItem(String(key), String(value))
      return true
    },
    deleteProperty: (_, key) => {
      area.removeItem(String(key))
      return true
    },
    ownKeys: getKeys,
    getOwnPropertyDescriptor: (_, key) => {
      const value = area.getItem(String(key))
      return value === null ? undefined : {value, writable: true, enumerable: true, configurable: true}
    },
  })
}
