/**
 * Whether an id from outside may name a file or folder: not empty, no separator, not only dots, and nothing that an
 * address of a file would take for something else ("%2F" is a separator too, once it is decoded).
 */
export function isSafePathSegment(id: unknown): id is string | number {
  const name = typeof id === 'number' || typeof id === 'string' ? String(id) : ''
  return name !== '' && !/[/\\%?#\p{Cc}]/u.test(name) && !/^\.+$/.test(name)
}

/** Whether a relative path from outside stays inside the folder it is meant for. */
export const isSafeRelativePath = (path: string) => path.split('/').every(isSafePathSegment)
