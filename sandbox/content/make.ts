// Renders the pages and images of the demo editions: npx tsx sandbox/content/make.ts [text file, or "posters"]
// The output in `made/` is committed, so that the sandbox starts without a browser.

import {mkdirSync, readFileSync, rmSync, writeFileSync} from 'node:fs'
import path from 'node:path'
import {zipSync} from 'fflate'
import type {CDPSession, Page} from 'playwright-core'

import {launchChromium} from '../../e2e/chromium'
import {editions} from './editions'
import {contentFolder, readLibrary} from './library'
import {fitSheet, type PageAreas} from './print/fit'
import {layOut} from './print/layouts'
import {adverts} from './print/adverts'
import {poster, posterSizes} from './print/poster'
import {slimPdf} from './print/slim-pdf'
import {sheet, sheetHeight, sheetWidth} from './print/sheet'
import {height, width} from './scenes/drawing'
import {drawScene} from './scenes/scene'
import {isColumn, pictureFile, type Story} from './stories'

const made = path.join(contentFolder, 'made')
const only = process.argv[2]
const library = readLibrary()
/**
 * The hyphen makes the whole file name count: `web` does not select `webview-1`. With "posters" no
 * page key matches, so only the posters are rendered.
 */
const belongs = (key: string) => !only || key.startsWith(`${only}-`)

/**
 * A browser page with its own protocol session. Each worker in `make` has one, so screen sizes set
 * by one job don't disturb jobs on other pages.
 */
interface Desk {
  page: Page
  session: CDPSession
}

/**
 * `size` is the layout size in CSS pixels and `wide` the width of the resulting image. Without
 * `quality` the image is a PNG, otherwise a JPEG.
 */
interface Shot {
  size: {width: number; height: number}
  wide: number
  quality?: number
}

/** Takes a screenshot at the requested size. Scaling a larger screenshot could give different results from run to run. */
async function picture({page, session}: Desk, file: string, {size, wide, quality}: Shot) {
  // The layout keeps its size and only the pixel density changes. A poster has a `wide` of twice
  // its width, which gives a factor of 2.
  const deviceScaleFactor = wide / size.width
  await session.send('Emulation.setDeviceMetricsOverride', {...size, deviceScaleFactor, mobile: false})
  // The second callback runs only after a frame has been produced with the new metrics. Without
  // this wait the screenshot could still show the old state.
  await page.evaluate('new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done)))')
  const {data} = await session.send('Page.captureScreenshot', {format: quality ? 'jpeg' : 'png', quality})
  writeFileSync(path.join(made, file), Buffer.from(data, 'base64'))
}

async function printPage(desk: Desk, key: string, areas: Record<string, PageAreas>) {
  const page = library.pages.get(key)
  if (!page) throw new Error(`There is no page "${key}".`)
  // This is the name of the text file, not always a key of `editions`: `magazine-11` gives
  // `magazine`.
  const edition = key.replace(/-\d+$/, '')
  const all = [...library.pages].flatMap(([other, printed]) => (other.startsWith(`${edition}-`) ? [printed] : []))
  // `today` is first in `editions` and gets 18,204, `harbour` gets 18,203. For `covers` and
  // `magazine`, which are no keys there, `indexOf` returns -1 and the result is 18,205.
  const issue = 18_204 - Object.keys(editions).indexOf(edition)
  const {body, styles} = layOut({edition, number: Number(key.slice(edition.length + 1)), issue, page, all})
  // Must come before `fitSheet`, which measures the areas as shares of the window's size.
  await desk.page.setViewportSize({width: sheetWidth, height: sheetHeight})
  await desk.page.setContent(sheet(body, styles))
  // Shortens the text in the page itself, so the screenshots and the PDF below show the fitted
  // state. It also waits for the fonts.
  const fitted = await desk.page.evaluate(fitSheet)
  if (fitted.problems.length) console.warn(`${key}: ${fitted.problems.join('; ')}`)
  areas[key] = fitted.areas

  const size = {width: sheetWidth, height: sheetHeight}
  await picture(desk, `pages/${key}-large.jpg`, {size, wide: 880, quality: 50})
  // Covers need a higher resolution than other pages, because the kiosk displays them much larger than the reader's thumbnails.
  const isCover = key.endsWith('-1') || edition === 'covers'
  await picture(desk, `pages/${key}-medium.jpg`, {size, wide: isCover ? 720 : 350, quality: 52})
  if (isCover) await picture(desk, `pages/${key}-small.jpg`, {size, wide: 270, quality: 70})
  if (edition === 'webview' || edition === 'bundle') return
  // The paper has the size of the sheet, and the range drops whatever would spill onto a second
  // page.
  const pdf = await desk.page.pdf({width: `${sheetWidth}px`, height: `${sheetHeight}px`, printBackground: true, pageRanges: '1'})
  writeFileSync(path.join(made, `pages/${key}.pdf`), await slimPdf(pdf))
}

/**
 * Number 1 is the story's main picture, and those of the gallery follow from 2, even if the story
 * has no main picture.
 */
async function printPictures(desk: Desk, story: Story, scene: string, number = 1) {
  const size = {width, height}
  const file = pictureFile(story, number)
  const draw = (side: typeof size) =>
    desk.page.setContent(
      `<body style="margin:0">${drawScene(scene, file).replace('<svg ', `<svg style="display:block;width:${side.width}px;height:${side.height}px" `)}`,
    )
  await draw(size)
  await picture(desk, `pictures/${file}-large.jpg`, {size, wide: 900, quality: 55})
  await picture(desk, `pictures/${file}-medium.jpg`, {size, wide: 450, quality: 60})
  // Only the first picture of a column also yields a portrait of the author. The scene is drawn
  // again as a square for it.
  if (number > 1 || !isColumn(story)) return
  const square = {width: height, height}
  await draw(square)
  await picture(desk, `pictures/${story.key}-author.png`, {size: square, wide: 160})
}

async function printPosters(desk: Desk, name: string) {
  for (const [shape, size] of Object.entries(posterSizes) as [keyof typeof posterSizes, Shot['size']][]) {
    await desk.page.setContent(poster(name, shape))
    // Without this wait the screenshot could show a fallback font.
    await desk.page.evaluate('document.fonts.ready')
    await picture(desk, `posters/${name}-${shape}.jpg`, {size, wide: size.width * 2, quality: 72})
  }
}

/** Packs the reader engine (the script that renders digital editions) together with its styles and fonts. */
function packReader() {
  const read = (file: string) => readFileSync(path.join(contentFolder, 'reader', file))
  // Resolved from the working directory, unlike `read`, so the script must be started in the
  // folder that contains `node_modules`.
  const font = (file: string) => readFileSync(path.resolve('node_modules/@fontsource', file))
  const files = {
    'css/page.css': read('css/page.css'),
    'page_handler_v4.js': read('page_handler_v4.js'),
    'fonts/display-700.woff2': font('playfair-display/files/playfair-display-latin-700-normal.woff2'),
    'fonts/text-400.woff2': font('source-serif-4/files/source-serif-4-latin-400-normal.woff2'),
    'fonts/text-400-italic.woff2': font('source-serif-4/files/source-serif-4-latin-400-italic.woff2'),
    'fonts/text-700.woff2': font('source-serif-4/files/source-serif-4-latin-700-normal.woff2'),
    'fonts/sans-400.woff2': font('libre-franklin/files/libre-franklin-latin-400-normal.woff2'),
    'fonts/sans-700.woff2': font('libre-franklin/files/libre-franklin-latin-700-normal.woff2'),
  }
  // The fixed time keeps the archive's bytes the same as long as its files are the same.
  writeFileSync(path.join(made, 'reader.zip'), zipSync(files, {mtime: '2020-01-01T00:00:00'}))
}

async function make() {
  const areasFile = path.join(made, 'areas.json')
  // A run for one text file keeps the areas of all other pages, and so needs the file of an
  // earlier run. A full run starts empty, which drops pages that no longer exist.
  const areas: Record<string, PageAreas> = only ? JSON.parse(readFileSync(areasFile, 'utf8')) : {}
  for (const folder of ['pages', 'pictures', 'posters'].map(name => path.join(made, name))) {
    if (!only) rmSync(folder, {recursive: true, force: true})
    mkdirSync(folder, {recursive: true})
  }

  // Editions share pages, such as `magazine-11` in `travel` and `special-railways`. The set
  // renders each page once.
  const pageKeys = [...new Set(Object.values(editions).flat())].filter(belongs)
  // Keyed by story, so a story that is on several pages gets its pictures drawn once.
  const stories = new Map(
    pageKeys
      .filter(key => !key.startsWith('covers-'))
      .flatMap(key => library.pages.get(key)?.stories ?? [])
      .map(story => [story.key, story]),
  )
  // These are functions, so nothing starts until a worker calls them with its desk.
  const jobs = [
    ...pageKeys.map(key => (desk: Desk) => printPage(desk, key, areas)),
    ...[...stories.values()].flatMap(story =>
      [story.scene, ...story.gallery.map(({scene}) => scene)].flatMap((scene, index) =>
        scene ? [(desk: Desk) => printPictures(desk, story, scene, index + 1)] : [],
      ),
    ),
    ...(!only || only === 'posters' ? Object.keys(adverts).map(name => (desk: Desk) => printPosters(desk, name)) : []),
  ]

  const browser = await launchChromium()
  // Four workers empty one queue. `shift` runs without interruption, so no job is taken twice. If
  // a job fails, `areas.json` is not written.
  await Promise.all(
    Array.from({length: 4}, async () => {
      const page = await browser.newPage()
      // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
      await page.evaluate('globalThis.__name = value => value')
      const desk = {page, session: await page.context().newCDPSession(page)}
      for (let job = jobs.shift(); job; job = jobs.shift()) await job(desk)
    }),
  )
  await browser.close()
  packReader()
  // Jobs finish in varying order. Sorting keeps the file the same from run to run, with `today-10`
  // before `today-2`.
  const sorted = Object.fromEntries(Object.entries(areas).sort(([a], [b]) => a.localeCompare(b)))
  writeFileSync(areasFile, `${JSON.stringify(sorted, null, 2)}\n`)
}

void make()
