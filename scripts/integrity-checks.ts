import {createHash} from 'node:crypto'
import {readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

/** Digest for the `integrity` attribute. Browsers reject files that are incomplete or have other content. */
export const digestOf = (file: string) => `sha256-${createHash('sha256').update(readFileSync(file)).digest('base64')}`

/**
 * During a deployment, the start script may be incomplete on the server, and browsers would cache it for a year. If its digest is
 * wrong, this loads it again without the cache, or reloads the page after 10 seconds, which may then refer to another script.
 */
const tryAgain = `
addEventListener('error', ({target: {src, integrity}}) => {
  if (!integrity) return
  const again = () => location.reload()
  fetch(src, {cache: 'reload', integrity}).then(again, () => setTimeout(again, 10000))
}, true)
`

export function addIntegrityChecks(folder: string) {
  const page = path.join(folder, 'index.html')
  const html = readFileSync(page, 'utf8')
  const checked = html.replace(
    /"(\/_expo\/[^"]+\.js)"/g,
    (name, file) => `${name} integrity="${digestOf(path.join(folder, file))}"`,
  )
  writeFileSync(page, checked.replace('<head>', `<head><script>${tryAgain}</script>`))
}
