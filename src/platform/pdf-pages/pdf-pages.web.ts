import {files} from '#/platform/files'

import type {PdfDrawer, PdfImage, PdfPages, PdfPicture} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'

const createWorkerDrawer = (): PdfDrawer => {
  const worker = new Worker(new URL('./pdf-worker', window.location.href))
  const asked = new Map<number, PromiseWithResolvers<PdfPicture | undefined>>()
  let lastId = 0

  const tell = (message: ToPdfWorker, transfer: Transferable[] = []) => worker.postMessage(message, transfer)

  worker.addEventListener('message', ({data: {id, picture, error}}: MessageEvent<FromPdfWorker>) => {
    const answer = asked.get(id)
    asked.delete(id)
    if (!answer && picture) releasePdfImage(picture.image)
    else if (error) answer?.reject(new Error(error))
    else answer?.resolve(picture)
  })
  worker.addEventListener('error', ({message}) => {
    for (const {reject} of asked.values()) reject(new Error(message))
    asked.clear()
  })

  return {
    open: async uri => {
      const bytes = await files.readBytes(uri)
      tell({kind: 'open', uri, bytes}, [bytes.buffer])
    },
    draw: (drawing, signal) => {
      const id = ++lastId
      const answer = Promise.withResolvers<PdfPicture | undefined>()
      asked.set(id, answer)
      const callOff = () => {
        // Nobody waits for the worker's answer: a file that is closed meanwhile may never give one.
        if (!asked.delete(id)) return
        tell({kind: 'cancel', id})
        answer.resolve(undefined)
      }
      signal.addEventListener('abort', callOff, {once: true})
      tell({kind: 'draw', id, drawing})
      return answer.promise
    },
    close: uri => tell({kind: 'close', uri}),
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
