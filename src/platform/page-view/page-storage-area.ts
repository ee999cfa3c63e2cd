/** On phones hosted pages have a storage apart from the application, and pages from files one apart from theirs. */
const PREFIXES = {hosted: 'hosted-pages:', stored: 'stored-pages:'}

const keysBelow = (shared: Storage, prefix: string) => Object.keys(shared).filter(key => key.startsWith(prefix))

/** What all pages keep. */
export const emptyPageStorage = (shared: Storage) =>
  Object.values(PREFIXES).forEach(prefix => keysBelow(shared, prefix).forEach(key => shared.removeItem(key)))

/**
 * The local storage that framed pages of this origin see. Here they share the origin's, so theirs is the part below a prefix.
 * `mayChange` is asked each time: a page may be open for longer than its reader is here.
 */
export const pageStorageArea = (shared: Storage, kind: keyof typeof PREFIXES, mayChange: () => boolean): Storage => {
  const prefix = PREFIXES[kind]
  const keys = () => keysBelow(shared, prefix)
  const change = (work: () => void) => void (mayChange() && work())
  const area = {
    getItem: (key: string) => shared.getItem(prefix + key),
    setItem: (key: string, value: string) => change(() => shared.setItem(prefix + key, value)),
    removeItem: (key: string) => change(() => shared.removeItem(prefix + key)),
    clear: () => change(() => keys().forEach(key => shared.removeItem(key))),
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
