import {files} from '#/platform/files'

import type {PdfDrawer, PdfImage, PdfPages} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'

/**
 * If a canceled drawing is still running this many milliseconds after its start, the worker is terminated. The worker receives
 * the cancellation only between two drawing steps, and a single step may take seconds.
 */
const CANCEL_TIMEOUT = 10_000

/** Draws in a worker. Some files block it forever. The worker is then terminated, and the next drawing starts a new one. */
const createWorkerDrawer = (): PdfDrawer => {
  let worker: Worker | undefined
  const receivedFiles = new Set<string>()
  const runningDrawings = new Map<number, (reply: Omit<FromPdfWorker, 'id'>) => void>()
  let lastId = 0

  const end = (error?: string) => {
    worker?.terminate()
    worker = undefined
    receivedFiles.clear()
    for (const answer of runningDrawings.values()) answer({error})
    runningDrawings.clear()
  }

  const start = () => {
    const started = new Worker(new URL('./pdf-worker', window.location.href))
    started.addEventListener('message', ({data: {id, ...reply}}: MessageEvent<FromPdfWorker>) => {
      const answer = runningDrawings.get(id)
      runningDrawings.delete(id)
      if (answer) answer(reply)
      else if (reply.picture) releasePdfImage(reply.picture.image)
    })
    started.addEventListener('error', ({message}) => end(message || 'The worker does not start'))
    return started
  }

  const send = (message: ToPdfWorker, transfer: Transferable[] = []) => (worker ??= start()).postMessage(message, transfer)

  const open = async (uri: string, signal?: AbortSignal) => {
    const bytes = await files.readBytes(uri)
    if (signal?.aborted) return
    receivedFiles.add(uri)
    send({kind: 'open', uri, bytes}, [bytes.buffer])
  }

  return {
    open: uri => open(uri),
    draw: async (drawing, signal) => {
      if (!receivedFiles.has(drawing.uri)) await open(drawing.uri, signal)
      if (signal.aborted) return undefined
      const id = ++lastId
      const begun = Date.now()
      const answered = new Promise<Omit<FromPdfWorker, 'id'>>(resolve => runningDrawings.set(id, resolve))
      let patience: ReturnType<typeof setTimeout> | undefined
      const cancel = () => {
        send({kind: 'cancel', id})
        patience = setTimeout(end, begun + CANCEL_TIMEOUT - Date.now())
      }
      signal.addEventListener('abort', cancel)
      send({kind: 'draw', id, drawing})
      const {picture, error} = await answered
      signal.removeEventListener('abort', cancel)
      clearTimeout(patience)
      if (error) throw new Error(error)
      return picture
    },
    close: uri => {
      if (receivedFiles.delete(uri)) send({kind: 'close', uri})
    },
  }
}

let shared: PdfPages | undefined

const getPages = () => (shared ??= createPdfPages(createWorkerDrawer()))

export const pdfPages: PdfPages = {
  draw: (drawing, getOrder, signal) => getPages().draw(drawing, getOrder, signal),
  close: uri => getPages().close(uri),
}

/** Frees the memory of an image that is no longer displayed. */
export const releasePdfImage = (image: PdfImage) => (image as ImageBitmap).close()
