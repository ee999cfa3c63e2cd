type Rename = (key: string) => string

const isPlainRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value))

const isNumber = (key: string) => key.trim() !== '' && !Number.isNaN(Number(key))

function renameKeys(value: unknown, rename: Rename): unknown {
  if (Array.isArray(value)) return value.map(item => renameKeys(item, rename))
  if (!isPlainRecord(value)) return value
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [isNumber(key) ? key : rename(key), renameKeys(item, rename)]),
  )
}

const joinWords = (key: string) => key.replace(/[-_\s]+(.)?/g, (_, next: string = '') => next.toUpperCase())
const toPascal: Rename = key => joinWords(key).replace(/^./, first => first.toUpperCase())
const toCamel: Rename = key => joinWords(key).replace(/^./, first => first.toLowerCase())

/** The backend uses PascalCase keys. Numeric keys aren't changed. */
export const pascalize = (body: unknown) => renameKeys(body, toPascal)
export const camelize = (body: unknown) => renameKeys(body, toCamel)
