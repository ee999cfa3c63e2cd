import {files} from '#/platform/files'

import type {PdfDrawer, PdfImage, PdfPages, PdfPicture} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'

/** What drawing leaves behind in a worker goes only with it: after so many files a new one takes over in the next pause. */
const FILES_PER_WORKER = 6
const PAUSE = 1000

const createWorkerDrawer = (): PdfDrawer => {
  const asked = new Map<number, PromiseWithResolvers<PdfPicture | undefined>>()
  const given = new Map<string, Promise<void>>()
  let lastId = 0
  let closedFiles = 0
  let renewal: ReturnType<typeof setTimeout> | undefined

  const start = () => {
    const started = new Worker(new URL('./pdf-worker', window.location.href))
    started.addEventListener('message', ({data: {id, picture, error}}: MessageEvent<FromPdfWorker>) => {
      const answer = asked.get(id)
      asked.delete(id)
      if (!answer && picture) releasePdfImage(picture.image)
      else if (error) answer?.reject(new Error(error))
      else answer?.resolve(picture)
      planRenewal()
    })
    started.addEventListener('error', ({message}) => {
      for (const {reject} of asked.values()) reject(new Error(message))
      asked.clear()
    })
    return started
  }
  let worker = start()
  const tell = (message: ToPdfWorker, transfer: Transferable[] = []) => worker.postMessage(message, transfer)

  const give = (uri: string) => {
    const giving = files.readBytes(uri).then(bytes => {
      if (given.get(uri) === giving) tell({kind: 'open', uri, bytes}, [bytes.buffer])
    })
    given.set(uri, giving)
    giving.catch(() => given.get(uri) === giving && given.delete(uri))
    return giving
  }

  const planRenewal = () => {
    clearTimeout(renewal)
    if (closedFiles >= FILES_PER_WORKER) renewal = setTimeout(renew, PAUSE)
  }
  const renew = () => {
    // The next answer plans it again.
    if (asked.size) return
    worker.terminate()
    worker = start()
    closedFiles = 0
    for (const uri of [...given.keys()]) void give(uri)
  }

  return {
    open: give,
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
      // A new worker gets the files anew.
      const ask = () => asked.has(id) && tell({kind: 'draw', id, drawing})
      const fail = (error: unknown) => asked.delete(id) && answer.reject(error)
      Promise.resolve(given.get(drawing.uri)).then(ask, fail)
      return answer.promise
    },
    close: uri => {
      given.delete(uri)
      closedFiles++
      tell({kind: 'close', uri})
      planRenewal()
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
