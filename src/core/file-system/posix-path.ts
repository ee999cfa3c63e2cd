/** Collapses repeated "/" and resolves "." and "..". Keeps a trailing "/". */
export const normalise = (path: string) => {
  const isAbsolute = path.startsWith('/')
  const segments: string[] = []
  for (const segment of path.split('/')) {
    if (!segment || segment === '.') continue
    if (segment !== '..') segments.push(segment)
    else if (segments.length && segments.at(-1) !== '..') segments.pop()
    else if (!isAbsolute) segments.push('..')
  }
  const trailingSlash = path.endsWith('/') && segments.length ? '/' : ''
  return `${isAbsolute ? '/' : ''}${segments.join('/')}${trailingSlash}` || '.'
}

export const join = (...parts: string[]) => normalise(parts.filter(Boolean).join('/'))

export const dirname = (path: string) => {
  const parent = path.replace(/\/+$/, '').replace(/[^/]+$/, '')
  return parent.replace(/\/+$/, '') || (path.startsWith('/') ? '/' : '.')
}
