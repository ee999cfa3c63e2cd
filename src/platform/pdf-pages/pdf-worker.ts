import {PDFWorker, VerbosityLevel} from 'pdfjs-dist/legacy/build/pdf.mjs'

import {createCanvasDrawer} from './draw-pdf'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'
import {LuminosityMasks, OffscreenCanvases} from './worker-canvases'

// Runs as a worker of the browser: pages are drawn here, and read by a second worker, so that the page view never waits.
const fileReader = new Worker(new URL('pdfjs-dist/legacy/build/pdf.worker.mjs', self.location.href))

const drawer = createCanvasDrawer(
  (width, height) => new OffscreenCanvas(width, height),
  canvas => createImageBitmap(canvas),
  PDFWorker.create({port: fileReader, verbosity: VerbosityLevel.ERRORS}),
  {
    ownerDocument: {fonts: (self as unknown as {fonts: FontFaceSet}).fonts} as HTMLDocument,
    CanvasFactory: OffscreenCanvases,
    FilterFactory: LuminosityMasks,
    useWorkerFetch: false,
    verbosity: VerbosityLevel.ERRORS,
  },
)
const running = new Map<number, AbortController>()

const reply = (message: FromPdfWorker) =>
  self.postMessage(message, {transfer: message.picture ? [message.picture.image as ImageBitmap] : []})

const draw = async ({id, drawing}: Extract<ToPdfWorker, {kind: 'draw'}>) => {
  const controller = new AbortController()
  running.set(id, controller)
  try {
    reply({id, picture: await drawer.draw(drawing, controller.signal)})
  } catch (error) {
    reply({id, error: String(error)})
  }
  running.delete(id)
}

// Drawing that fails while it's being called off after a first fault never ends by itself.
self.addEventListener('unhandledrejection', ({reason}) => {
  for (const id of running.keys()) reply({id, error: String(reason?.stack ?? reason)})
  running.clear()
})

self.addEventListener('message', ({data}: MessageEvent<ToPdfWorker>) => {
  if (data.kind === 'open') drawer.open(data.uri, data.bytes)
  if (data.kind === 'draw') void draw(data)
  if (data.kind === 'cancel') running.get(data.id)?.abort()
  if (data.kind === 'close') drawer.close(data.uri)
})
