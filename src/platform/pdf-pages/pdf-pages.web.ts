import {files} from '#/platform/files'

import type {PdfDrawer, PdfImage, PdfPages} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'

/** Called off, a drawing has so long from its start. The worker hears of it between two steps, which may take seconds. */
const PATIENCE = 10_000

/** Some files keep a worker busy for ever. Only its end stops that, and a new one goes on. */
const createWorkerDrawer = (): PdfDrawer => {
  let worker: Worker | undefined
  /** What this worker was given, and is asked for. */
  const known = new Set<string>()
  const asked = new Map<number, (reply: Omit<FromPdfWorker, 'id'>) => void>()
  let lastId = 0

  const end = (error?: string) => {
    worker?.terminate()
    worker = undefined
    known.clear()
    for (const answer of asked.values()) answer({error})
    asked.clear()
  }

  const start = () => {
    const started = new Worker(new URL('./pdf-worker', window.location.href))
    started.addEventListener('message', ({data: {id, ...reply}}: MessageEvent<FromPdfWorker>) => {
      const answer = asked.get(id)
      asked.delete(id)
      if (answer) answer(reply)
      else if (reply.picture) releasePdfImage(reply.picture.image)
    })
    started.addEventListener('error', ({message}) => end(message || 'The worker does not start'))
    return started
  }

  const tell = (message: ToPdfWorker, transfer: Transferable[] = []) => (worker ??= start()).postMessage(message, transfer)

  const open = async (uri: string, signal?: AbortSignal) => {
    const bytes = await files.readBytes(uri)
    if (signal?.aborted) return
    known.add(uri)
    tell({kind: 'open', uri, bytes}, [bytes.buffer])
  }

  return {
    open: uri => open(uri),
    draw: async (drawing, signal) => {
      if (!known.has(drawing.uri)) await open(drawing.uri, signal)
      if (signal.aborted) return undefined
      const id = ++lastId
      const begun = Date.now()
      const answered = new Promise<Omit<FromPdfWorker, 'id'>>(resolve => asked.set(id, resolve))
      let patience: ReturnType<typeof setTimeout> | undefined
      const callOff = () => {
        tell({kind: 'cancel', id})
        patience = setTimeout(end, begun + PATIENCE - Date.now())
      }
      signal.addEventListener('abort', callOff)
      tell({kind: 'draw', id, drawing})
      const {picture, error} = await answered
      signal.removeEventListener('abort', callOff)
      clearTimeout(patience)
      if (error) throw new Error(error)
      return picture
    },
    close: uri => {
      if (known.delete(uri)) tell({kind: 'close', uri})
    },
  }
}

let shared: PdfPages | undefined

/** Starts its worker with the first picture. */
const getPages = () => (shared ??= createPdfPages(createWorkerDrawer()))

export const pdfPages: PdfPages = {
  draw: (drawing, getOrder, signal) => getPages().draw(drawing, getOrder, signal),
  close: uri => getPages().close(uri),
}

/** Frees the pixels of a picture that is no longer shown. */
export const releasePdfImage = (image: PdfImage) => (image as ImageBitmap).close()
