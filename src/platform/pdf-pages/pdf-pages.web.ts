import {files} from '#/platform/files'

import type {PdfDrawer, PdfImage, PdfPages} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'

/**
 * How long a canceled drawing may run in total, in milliseconds, before its worker is terminated. The worker receives the
 * cancellation only between two drawing steps, which may take seconds.
 */
const PATIENCE = 10_000

/** Draws in a worker. Some files block it forever. The worker is then terminated, and the next drawing starts a new one. */
const createWorkerDrawer = (): PdfDrawer => {
  let worker: Worker | undefined
  /** The files that the worker has received. `asked` contains the drawings that are still running. */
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

/** Starts the worker with the first drawing. */
const getPages = () => (shared ??= createPdfPages(createWorkerDrawer()))

export const pdfPages: PdfPages = {
  draw: (drawing, getOrder, signal) => getPages().draw(drawing, getOrder, signal),
  close: uri => getPages().close(uri),
}

/** Frees the memory of an image that is no longer displayed. */
export const releasePdfImage = (image: PdfImage) => (image as ImageBitmap).close()
