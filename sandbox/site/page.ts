import {randomBytes} from 'node:crypto'
import {readFileSync} from 'node:fs'
import path from 'node:path'

import type {Reply} from '#sandbox/http/handler'

import {clientLogo} from '../../titles/quillet/logos'
import type {Site} from './articles'

export const assets = path.join(import.meta.dirname, 'assets')

export const readAsset = (name: string) => readFileSync(path.join(assets, name), 'utf8')
const style = readAsset('site.css')
const colours = readAsset('colours.js')

const nonce = randomBytes(16).toString('base64')

/** An inline script with the nonce that the site's content security policy requires. */
export const inlineScript = (text: string) => `<script nonce="${nonce}">${text}</script>`

const openHeaders = {
  'Content-Type': 'text/html; charset=utf-8',
  'Cache-Control': 'no-cache',
  'Content-Security-Policy': `default-src 'self'; script-src 'self' 'nonce-${nonce}'; style-src 'self' 'unsafe-inline'`,
}

/** As on most newspaper sites, these headers forbid displaying the page in a frame. The app must display it nevertheless. */
export const pageHeaders = {
  ...openHeaders,
  'Content-Security-Policy': `${openHeaders['Content-Security-Policy']}; frame-ancestors 'none'`,
  'X-Frame-Options': 'DENY',
}

export const escape = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;')

interface Page {
  title: string
  site: Site
  body: string
  /** File names of the page's scripts. */
  scripts?: string[]
  status?: number
  /** Shows the newspaper's logo and the date at the top. */
  hasMasthead?: boolean
  /** Whether only the showcase app opens this page. */
  isOfShowcase?: boolean
  /**
   * Allows all sites to display the page in a frame. Without this, the web version of the app can't display the page if app and
   * page have different origins.
   */
  isForAllFrames?: boolean
}

const today = () => new Date().toLocaleDateString('en-GB', {weekday: 'long', day: 'numeric', month: 'long'})

const masthead = (site: Site) => `
<header class="masthead">
  <a href="${site.address}/" aria-label="The Quillet, home">${clientLogo({color: 'currentColor', leftAligned: true})}</a>
  <time>${today()}</time>
</header>`

const footer = (site: Site) => `
<footer>
  <nav aria-label="Service">
    <a href="${site.address}/letters/">Letters</a>
    <a href="${site.address}/customer/">Customer service</a>
    <a href="https://example.com/" rel="external">Our printers</a>
  </nav>
</footer>`

/** Returns the HTML document of a page. The styles are inline, so that the page can be displayed without a second request. */
export function page({
  title,
  site,
  body,
  scripts = [],
  status,
  hasMasthead = true,
  isOfShowcase = false,
  isForAllFrames,
}: Page): Reply {
  const script = (name: string) => `<script type="module" src="${site.address}/assets/${name}"></script>`
  return {
    status,
    headers: isForAllFrames ? openHeaders : pageHeaders,
    body: `<!doctype html>
<html lang="en"${isOfShowcase ? ' data-showcase' : ''}>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>${escape(title)} · The Quillet</title>
<link rel="preload" href="/site/assets/PellamNewsDeck-Bold.woff2" as="font" type="font/woff2" crossorigin>
<style>${style}</style>
${inlineScript(colours)}
</head>
<body>
${hasMasthead ? masthead(site) : ''}
<main>${body}</main>
${footer(site)}
${['reader.js', ...scripts].map(script).join('\n')}
</body>
</html>`,
  }
}
