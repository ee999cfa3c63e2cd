/**
 * Whether an external id can be used as the name of a file or folder. It must not be empty, contain separators, consist of dots
 * only, or contain characters with a special meaning in file URLs (`%2F` would be decoded to a separator).
 */
export function isSafePathSegment(id: unknown): id is string | number {
  const name = typeof id === 'number' || typeof id === 'string' ? String(id) : ''
  return name !== '' && !/[/\\%?#\p{Cc}]/u.test(name) && !/^\.+$/.test(name)
}

/** Whether an external relative path stays inside its folder. */
export const isSafeRelativePath = (path: string) => path.split('/').every(isSafePathSegment)
