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
  const replyHandlers = new Map<number, (reply: Omit<FromPdfWorker, 'id'>) => void>()
  let lastId = 0

  const terminateWorker = (error?: string) => {
    worker?.terminate()
    worker = undefined
    receivedFiles.clear()
    for (const onReply of replyHandlers.values()) onReply({error})
    replyHandlers.clear()
  }

  const startWorker = () => {
    const newWorker = new Worker(new URL('./pdf-worker', window.location.href))
    newWorker.addEventListener('message', ({data: {id, ...reply}}: MessageEvent<FromPdfWorker>) => {
      const onReply = replyHandlers.get(id)
      replyHandlers.delete(id)
      if (onReply) onReply(reply)
      else if (reply.picture) releasePdfImage(reply.picture.image)
    })
    newWorker.addEventListener('error', ({message}) => terminateWorker(message || 'The worker does not start'))
    return newWorker
  }

  const send = (message: ToPdfWorker, transfer: Transferable[] = []) => (worker ??= startWorker()).postMessage(message, transfer)

  const openFile = async (uri: string, signal?: AbortSignal) => {
    const bytes = await files.readBytes(uri)
    if (signal?.aborted) return
    receivedFiles.add(uri)
    send({kind: 'open', uri, bytes}, [bytes.buffer])
  }

  return {
    open: uri => openFile(uri),
    draw: async (drawing, signal) => {
      if (!receivedFiles.has(drawing.uri)) await openFile(drawing.uri, signal)
      if (signal.aborted) return undefined
      const id = ++lastId
      const startTime = Date.now()
      const replyReceived = new Promise<Omit<FromPdfWorker, 'id'>>(resolve => replyHandlers.set(id, resolve))
      let terminationTimer: ReturnType<typeof setTimeout> | undefined
      const cancel = () => {
        send({kind: 'cancel', id})
        terminationTimer = setTimeout(terminateWorker, startTime + CANCEL_TIMEOUT - Date.now())
      }
      signal.addEventListener('abort', cancel)
      send({kind: 'draw', id, drawing})
      const {picture, error} = await replyReceived
      signal.removeEventListener('abort', cancel)
      clearTimeout(terminationTimer)
      if (error) throw new Error(error)
      return picture
    },
    close: uri => {
      if (receivedFiles.delete(uri)) send({kind: 'close', uri})
    },
  }
}

let sharedPages: PdfPages | undefined

const getPages = () => (sharedPages ??= createPdfPages(createWorkerDrawer()))

export const pdfPages: PdfPages = {
  draw: (drawing, getOrder, signal) => getPages().draw(drawing, getOrder, signal),
  close: uri => getPages().close(uri),
}

/** Frees the memory of an image that is no longer displayed. */
export const releasePdfImage = (image: PdfImage) => (image as ImageBitmap).close()
