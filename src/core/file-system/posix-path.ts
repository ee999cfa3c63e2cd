/** Collapses repeated "/" and resolves "." and "..". Keeps a trailing "/". */
export const normalise = (path: string) => {
  const isAbsolute = path.startsWith('/')
  const kept: string[] = []
  for (const segment of path.split('/')) {
    if (!segment || segment === '.') continue
    if (segment !== '..') kept.push(segment)
    else if (kept.length && kept.at(-1) !== '..') kept.pop()
    else if (!isAbsolute) kept.push('..')
  }
  const end = path.endsWith('/') && kept.length ? '/' : ''
  return `${isAbsolute ? '/' : ''}${kept.join('/')}${end}` || '.'
}

export const join = (...parts: string[]) => normalise(parts.filter(Boolean).join('/'))

export const dirname = (path: string) => {
  const parent = path.replace(/\/+$/, '').replace(/[^/]+$/, '')
  return parent.replace(/\/+$/, '') || (path.startsWith('/') ? '/' : '.')
}
