import type {PdfDrawer, PdfDrawing, PdfPages, PdfPicture} from './pdf-pages.types'

type Job = {
  drawing: PdfDrawing
  getOrder: () => number
  signal: AbortSignal
  resolve: (picture?: PdfPicture) => void
  reject: (error: unknown) => void
}

/**
 * Some drawings never finish. After this time in milliseconds, a drawing is interrupted if a more urgent one is waiting. It
 * starts again later.
 */
const MAX_DRAWING_TIME = 10_000

/** Draws one image at a time, so that the visible page never waits for its neighbors. */
export const createPdfPages = (drawer: PdfDrawer): PdfPages => {
  const openFiles = new Map<string, Promise<void>>()
  const waiting: Job[] = []
  let isBusy = false

  const open = (uri: string) => {
    const known = openFiles.get(uri)
    if (known) return known
    const opening = drawer.open(uri)
    openFiles.set(uri, opening)
    opening.catch(() => openFiles.get(uri) === opening && openFiles.delete(uri))
    return opening
  }

  const draw = async (drawing: PdfDrawing, signal: AbortSignal) => {
    await open(drawing.uri)
    return signal.aborted ? undefined : drawer.draw(drawing, signal)
  }

  const isMoreUrgentWaiting = (job: Job) => waiting.some(({signal, getOrder}) => !signal.aborted && getOrder() < job.getOrder())

  const takeTurn = async (job: Job) => {
    if (job.signal.aborted) return job.resolve()
    const turn = new AbortController()
    const cancel = () => turn.abort()
    const begun = Date.now()
    const watch = setInterval(() => Date.now() - begun >= MAX_DRAWING_TIME && isMoreUrgentWaiting(job) && cancel(), 1000)
    job.signal.addEventListener('abort', cancel)
    try {
      const picture = await draw(job.drawing, turn.signal)
      const isStillWanted = turn.signal.aborted && !job.signal.aborted && !picture
      if (isStillWanted) waiting.push(job)
      else job.resolve(picture)
    } catch (error) {
      job.reject(error)
    }
    job.signal.removeEventListener('abort', cancel)
    clearInterval(watch)
  }

  const work = async () => {
    if (isBusy) return
    isBusy = true
    while (waiting.length) {
      const next = waiting.reduce((best, job) => (job.getOrder() < best.getOrder() ? job : best))
      waiting.splice(waiting.indexOf(next), 1)
      await takeTurn(next)
    }
    isBusy = false
  }

  return {
    draw: (drawing, getOrder, signal) =>
      new Promise((resolve, reject) => {
        // Opens the file while other pages are still being drawn. If this fails, the drawing reports the error.
        open(drawing.uri).catch(() => undefined)
        waiting.push({drawing, getOrder, signal, resolve, reject})
        void work()
      }),
    close: uri => {
      const opening = openFiles.get(uri)
      openFiles.delete(uri)
      const closeUnlessAskedAgain = () => openFiles.has(uri) || drawer.close(uri)
      opening?.then(closeUnlessAskedAgain, () => undefined)
    },
  }
}
