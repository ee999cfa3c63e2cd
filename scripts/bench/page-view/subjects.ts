import {readFileSync} from 'node:fs'
import path from 'node:path'

import {PDFDocument} from 'pdf-lib'
import type {Page} from 'playwright-core'

const pagesFolder = path.resolve('sandbox/content/made/pages')
export const PAGE_COUNT = 24

export interface Subject {
  name: string
  open: (page: Page, url: string) => Promise<void>
}

/** The app's page viewer in the component gallery, with pages from the sandbox. */
export const pageView: Subject = {
  name: 'page view',
  open: async (page, url) => {
    await page.route(
      ({pathname}) => pathname.startsWith('/bench-pages/'),
      route => route.fulfill({path: path.join(pagesFolder, path.basename(new URL(route.request().url()).pathname))}),
    )
    await page.goto(`${url}?gallery=page-view&pages=${PAGE_COUNT}&from=/bench-pages/today-`)
    await page.evaluate(() => {
      window.findSharpPage = () => {
        const surface = document.querySelector('[role=group][aria-label^=Page]')
        const resting = [...(surface?.children ?? [])].find(spread =>
          /^translateX\(0(px)?\)$/.test((spread as HTMLElement).style.transform),
        )
        const isSharp = Number(resting?.querySelector<HTMLCanvasElement>('[data-testid=Page-print] canvas')?.width) > 0
        const page = resting?.querySelector<HTMLElement>('[data-testid^=Page-]')
        return isSharp ? Number(page?.dataset.testid?.slice('Page-'.length)) : 0
      }
    })
  },
}

/** The viewer of pdf.js: it displays the same pages side by side, with scroll snapping. */
const viewerPage = `<!doctype html><meta name="viewport" content="width=device-width,initial-scale=1">
<link rel="stylesheet" href="/pdfjs/web/pdf_viewer.css">
<style>
  html, body { margin: 0; height: 100%; background: #e8e6e1 }
  #container { position: absolute; inset: 0; overflow: auto; scroll-snap-type: x mandatory }
  .pdfViewer .page { scroll-snap-align: center; scroll-snap-stop: always }
</style>
<div id="container"><div id="viewer" class="pdfViewer"></div></div>
<script type="module">
  import * as pdfjsLib from '/pdfjs/build/pdf.mjs'
  globalThis.pdfjsLib = pdfjsLib
  const {EventBus, PDFLinkService, PDFViewer, ScrollMode} = await import('/pdfjs/web/pdf_viewer.mjs')
  pdfjsLib.GlobalWorkerOptions.workerSrc = '/pdfjs/build/pdf.worker.mjs'
  const container = document.getElementById('container')
  const eventBus = new EventBus()
  const linkService = new PDFLinkService({eventBus})
  const viewer = new PDFViewer({container, eventBus, linkService, textLayerMode: 0, annotationMode: 0, removePageBorders: true})
  linkService.setViewer(viewer)
  eventBus.on('pagesinit', () => {
    viewer.scrollMode = ScrollMode.HORIZONTAL
    viewer.currentScaleValue = 'page-width'
  })
  const pdf = await pdfjsLib.getDocument({url: '/pdfjs/edition.pdf'}).promise
  viewer.setDocument(pdf)
  linkService.setDocument(pdf)
  new pdfjsLib.TouchManager({
    container,
    signal: new AbortController().signal,
    onPinching: (origin, before, now) => viewer.updateScale({drawingDelay: 400, scaleFactor: now / before, origin}),
  })
  window.findSharpPage = () => {
    for (let index = 0; index < viewer.pagesCount; index++) {
      const view = viewer.getPageView(index)
      const {left, width} = view.div.getBoundingClientRect()
      if (Math.abs(left + width / 2 - innerWidth / 2) < 2) return view.renderingState === 3 ? index + 1 : 0
    }
    return 0
  }
</script>`

async function bindEdition() {
  const edition = await PDFDocument.create()
  for (let number = 1; number <= PAGE_COUNT; number++) {
    const source = await PDFDocument.load(readFileSync(path.join(pagesFolder, `today-${number}.pdf`)))
    const [page] = await edition.copyPages(source, [0])
    edition.addPage(page)
  }
  return Buffer.from(await edition.save())
}

export const referenceViewer: Subject = {
  name: 'reference viewer',
  open: async (page, url) => {
    const edition = await bindEdition()
    await page.route(
      ({pathname}) => pathname.startsWith('/pdfjs/'),
      route => {
        const file = new URL(route.request().url()).pathname.replace('/pdfjs/', '')
        if (file === 'viewer.html') return route.fulfill({contentType: 'text/html', body: viewerPage})
        if (file === 'edition.pdf') return route.fulfill({contentType: 'application/pdf', body: edition})
        const contentType = file.endsWith('.css') ? 'text/css' : 'text/javascript'
        return route.fulfill({contentType, body: readFileSync(path.resolve('node_modules/pdfjs-dist', file))})
      },
    )
    await page.goto(`${url}pdfjs/viewer.html`)
  },
}
