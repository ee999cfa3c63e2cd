/** Whether an id from outside may name a file or folder: not empty, no separator, not only dots. */
export function isSafePathSegment(id: unknown): id is string | number {
  const name = typeof id === 'number' || typeof id === 'string' ? String(id) : ''
  return name !== '' && !/[/\\\0]/.test(name) && !/^\.+$/.test(name)
}

/** Whether a relative path from outside stays inside the folder it is meant for. */
export const isSafeRelativePath = (path: string) => path.split('/').every(isSafePathSegment)
