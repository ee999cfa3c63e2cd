import type {PdfDrawer, PdfDrawing, PdfPages} from './pdf-pages.types'

type Job = {getOrder: () => number; run: () => Promise<void>}

/** Draws one picture after the other, so that the page in view never waits for its neighbours. */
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
    if (signal.aborted) return undefined
    await give(drawing.uri)
    return signal.aborted ? undefined : drawer.draw(drawing, signal)
  }

  const work = async () => {
    if (isBusy) return
    isBusy = true
    while (waiting.length) {
      const next = waiting.reduce((best, job) => (job.getOrder() < best.getOrder() ? job : best))
      waiting.splice(waiting.indexOf(next), 1)
      await next.run()
    }
    isBusy = false
  }

  return {
    draw: (drawing, getOrder, signal) =>
      new Promise((resolve, reject) => {
        // The file is read while others are still drawn; a failure shows when its turn comes.
        give(drawing.uri).catch(() => undefined)
        waiting.push({getOrder, run: () => draw(drawing, signal).then(resolve, reject)})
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
