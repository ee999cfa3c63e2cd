import type {PdfDrawer, PdfDrawing, PdfPages, PdfPicture} from './pdf-pages.types'

type Job = {
  drawing: PdfDrawing
  getOrder: () => number
  signal: AbortSignal
  resolve: (picture?: PdfPicture) => void
  reject: (error: unknown) => void
}

/** Some drawings never finish. After this time in milliseconds, a drawing is canceled if a more urgent one is waiting. */
const LONGEST_TURN = 10_000

/** Draws one image at a time, so that the visible page never waits for its neighbors. */
export const createPdfPages = (drawer: PdfDrawer): PdfPages => {
  const given = new Map<string, Promise<void>>()
  const waiting: Job[] = []
  let isBusy = false

  const give = (uri: string) => {
    const known = given.get(uri)
    if (known) return known
    const giving = drawer.open(uri)
    given.set(uri, giving)
    giving.catch(() => given.get(uri) === giving && given.delete(uri))
    return giving
  }

  const draw = async (drawing: PdfDrawing, signal: AbortSignal) => {
    await give(drawing.uri)
    return signal.aborted ? undefined : drawer.draw(drawing, signal)
  }

  const isHeldUpBy = (job: Job) => waiting.some(({signal, getOrder}) => !signal.aborted && getOrder() < job.getOrder())

  const takeTurn = async (job: Job) => {
    if (job.signal.aborted) return job.resolve()
    const turn = new AbortController()
    const callOff = () => turn.abort()
    const begun = Date.now()
    const watch = setInterval(() => Date.now() - begun >= LONGEST_TURN && isHeldUpBy(job) && callOff(), 1000)
    job.signal.addEventListener('abort', callOff)
    try {
      const picture = await draw(job.drawing, turn.signal)
      const isStillWanted = turn.signal.aborted && !job.signal.aborted && !picture
      if (isStillWanted) waiting.push(job)
      else job.resolve(picture)
    } catch (error) {
      job.reject(error)
    }
    job.signal.removeEventListener('abort', callOff)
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
        give(drawing.uri).catch(() => undefined)
        waiting.push({drawing, getOrder, signal, resolve, reject})
        void work()
      }),
    close: uri => {
      const giving = given.get(uri)
      given.delete(uri)
      const closeUnlessAskedAgain = () => given.has(uri) || drawer.close(uri)
      giving?.then(closeUnlessAskedAgain, () => undefined)
    },
  }
}
