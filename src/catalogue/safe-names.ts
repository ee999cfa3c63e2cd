/** Whether an id from outside may name a file or folder: not empty, no separator, not only dots. */
export function isSafeName(id: unknown): id is string | number {
  const name = typeof id === 'number' || typeof id === 'string' ? String(id) : ''
  return name !== '' && !/[/\\\0]/.test(name) && !/^\.+$/.test(name)
}

/** Whether a relative path from outside stays inside the folder it is meant for. */
export function isSafeRelativePath(path: unknown): path is string {
  return typeof path === 'string' && path.split('/').every(isSafeName)
}

/** Fails for the first id that may not name a file. */
export function requireSafeNames(ids: unknown[], source: string) {
  const unsafe = ids.findIndex(id => !isSafeName(id))
  if (unsafe >= 0) throw new Error(`${source}: id ${JSON.stringify(ids[unsafe])} cannot name a file`)
}
