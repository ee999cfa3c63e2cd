import {createHash} from 'node:crypto'
import {readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

/** As browsers write and check it: they refuse a file that is another, or only half there. */
export const digestOf = (file: string) => `sha256-${createHash('sha256').update(readFileSync(file)).digest('base64')}`

/**
 * A server may still be copying the script that the page starts with, and the browser would remember the half for a year.
 * It is fetched past that memory, or the page tried again later: by then it may name another.
 */
const tryAgain = `
addEventListener('error', ({target: {src, integrity}}) => {
  if (!integrity) return
  const again = () => location.reload()
  fetch(src, {cache: 'reload', integrity}).then(again, () => setTimeout(again, 10000))
}, true)
`

export function guardStart(folder: string) {
  const page = path.join(folder, 'index.html')
  const html = readFileSync(page, 'utf8')
  const checked = html.replace(
    /"(\/_expo\/[^"]+\.js)"/g,
    (name, file) => `${name} integrity="${digestOf(path.join(folder, file))}"`,
  )
  writeFileSync(page, checked.replace('<head>', `<head><script>${tryAgain}</script>`))
}
