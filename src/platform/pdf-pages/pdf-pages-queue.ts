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
  const waitingJobs: Job[] = []
  let isBusy = false

  const openFile = (uri: string) => {
    const openedFile = openFiles.get(uri)
    if (openedFile) return openedFile
    const newlyOpenedFile = drawer.open(uri)
    openFiles.set(uri, newlyOpenedFile)
    newlyOpenedFile.catch(() => {
      // The file may have been closed and opened again in the meantime.
      if (openFiles.get(uri) === newlyOpenedFile) openFiles.delete(uri)
    })
    return newlyOpenedFile
  }

  const draw = async (drawing: PdfDrawing, signal: AbortSignal) => {
    await openFile(drawing.uri)
    return signal.aborted ? undefined : drawer.draw(drawing, signal)
  }

  const hasMoreUrgentJob = (job: Job) => waitingJobs.some(({signal, getOrder}) => !signal.aborted && getOrder() < job.getOrder())

  const runJob = async (job: Job) => {
    if (job.signal.aborted) return job.resolve()
    const interruption = new AbortController()
    const interrupt = () => interruption.abort()
    const startTime = Date.now()
    const urgencyCheck = setInterval(() => {
      const isSlow = Date.now() - startTime >= MAX_DRAWING_TIME
      if (isSlow && hasMoreUrgentJob(job)) interrupt()
    }, 1000)
    job.signal.addEventListener('abort', interrupt)
    try {
      const picture = await draw(job.drawing, interruption.signal)
      const isCancelled = job.signal.aborted
      const mustStartAgain = interruption.signal.aborted && !isCancelled && !picture
      if (mustStartAgain) waitingJobs.push(job)
      else job.resolve(picture)
    } catch (error) {
      job.reject(error)
    }
    job.signal.removeEventListener('abort', interrupt)
    clearInterval(urgencyCheck)
  }

  const runJobs = async () => {
    if (isBusy) return
    isBusy = true
    while (waitingJobs.length) {
      const mostUrgentJob = waitingJobs.reduce((best, job) => (job.getOrder() < best.getOrder() ? job : best))
      waitingJobs.splice(waitingJobs.indexOf(mostUrgentJob), 1)
      await runJob(mostUrgentJob)
    }
    isBusy = false
  }

  return {
    draw: (drawing, getOrder, signal) =>
      new Promise((resolve, reject) => {
        // Opens the file while other pages are still being drawn. If this fails, the drawing reports the error.
        openFile(drawing.uri).catch(() => undefined)
        waitingJobs.push({drawing, getOrder, signal, resolve, reject})
        void runJobs()
      }),
    close: uri => {
      const openedFile = openFiles.get(uri)
      openFiles.delete(uri)
      const closeUnlessReopened = () => {
        if (!openFiles.has(uri)) drawer.close(uri)
      }
      openedFile?.then(closeUnlessReopened, () => undefined)
    },
  }
}
