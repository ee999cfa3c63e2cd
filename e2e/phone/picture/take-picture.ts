import {readFile} from 'node:fs/promises'

import type {Route} from 'playwright-core'

import {launchChromium} from '../../chromium'
import type {PhoneControls} from '../device/main'
import type {Scheme, Window} from '../host'
import {allFaces} from '../layout/fonts'

/** Origin of the page that is rendered for a screenshot. It also serves the phone's files. */
const PHONE = 'http://phone.localhost'
export const onPhone = (uri: string) => `${PHONE}/file/${uri.replace(/^(file:\/\/)?\//, '')}`

const css = `*{box-sizing:border-box;margin:0}
body{overflow:hidden;background:#fff;text-rendering:geometricPrecision}
div{position:absolute}p{white-space:pre}svg{display:block}
.all{position:absolute;left:0;top:0;width:100%;height:100%;border:0}
.switch{display:flex;padding:2px;border-radius:99px}.switch b{aspect-ratio:1;border-radius:99px;background:#fff}
.busy{inset:4px;border:3px dotted;border-radius:99px}
.control{background:#fed8;font:10px sans-serif}
.bar{left:0;width:100%;background:rgba(255,0,80,.13)}`

/**
 * Adds `window.ReactNativeWebView` to each page in a web view, and runs the app's injected scripts, which are passed in the
 * frame's name.
 */
const bridge = `if (window !== top) {
  const [tag, first, second] = JSON.parse(name)
  window.ReactNativeWebView = {postMessage: text => void say(tag, String(text))}
  const run = eval
  run(first)
  addEventListener('load', () => run(second))
}`

interface Setting {
  window: Window
  scheme: Scheme
  findFile: (name: string) => Buffer | undefined
  renderedPages: PhoneControls['renderedPages']
}

/** Time for the app to answer messages from web pages, in milliseconds. */
const ANSWER_TIME = 300

/** Removes headers that forbid frames or scripts, because web views on phones ignore them. */
const showHostedPage = async (route: Route) => {
  if (route.request().resourceType() !== 'document') return route.continue()
  const response = await route.fetch({maxRedirects: 0})
  const {'x-frame-options': _, 'content-security-policy': __, ...headers} = response.headers()
  return route.fulfill({response, headers})
}

/**
 * Renders HTML in a browser and saves a screenshot as a PNG file. The red bands at the top and bottom stand for the system bars.
 */
export const takePicture = async (file: string, body: string, {window, scheme, findFile, renderedPages}: Setting) => {
  const faces = allFaces().map(({alias}) => `@font-face{font-family:${alias};src:url('${PHONE}/font/${alias}')}`)
  const page = `<!doctype html><meta charset="utf-8"><style>${faces.join('')}${css}</style>${body}`
  const answer = async (route: Route) => {
    const {pathname} = new URL(route.request().url())
    const [, kind, name] = /^\/(\w*)\/?(.*)$/.exec(pathname)!
    if (!kind) return route.fulfill({body: page, contentType: 'text/html'})
    const face = allFaces().find(({alias}) => alias === name)
    const found = face ? await readFile(face.file) : findFile(decodeURIComponent(name!))
    return found ? route.fulfill({body: found, contentType: typeOf(name!)}) : route.abort()
  }
  const browser = await launchChromium()
  try {
    const context = await browser.newContext({
      // The width of some phones isn't a whole number of points.
      viewport: {width: Math.ceil(window.width), height: Math.ceil(window.height)},
      // At a scale factor of 1, the browser would round the position of letters to whole pixels.
      deviceScaleFactor: 2,
      colorScheme: scheme,
      // Needed because the publisher's web pages are served from this machine.
      permissions: ['local-network-access'],
    })
    await context.exposeFunction('say', renderedPages.say)
    await context.addInitScript(bridge)
    const tab = await context.newPage()
    renderedPages.run = (tag, script) => {
      const frame = tab.frames().find(each => each.name().startsWith(`[${tag},`))
      frame?.evaluate(script).catch(() => undefined)
    }
    await tab.route('**', showHostedPage)
    await tab.route(`${PHONE}/**`, answer)
    await tab.goto(PHONE)
    await tab.evaluate(() => document.fonts.ready)
    if (tab.frames().length > 1) await tab.waitForTimeout(ANSWER_TIME)
    await tab.screenshot({path: file})
  } finally {
    renderedPages.run = () => undefined
    await browser.close()
  }
}

const types: Record<string, string> = {svg: 'image/svg+xml', html: 'text/html', css: 'text/css', js: 'text/javascript'}
const typeOf = (name: string) => types[name.split('.').at(-1)!]
