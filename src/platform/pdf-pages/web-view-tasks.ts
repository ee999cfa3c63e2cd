import type {PdfDrawer, PdfDrawing, PdfPicture} from './pdf-pages.types'

export type DrawingTask = {id: number; drawing: PdfDrawing; /** Files that are no longer needed. */ closed: string[]}

type Asked = {task: DrawingTask; finish: (picture?: PdfPicture) => void; fail: (error: Error) => void}

/** Stands between the application, which asks for drawings, and the web view, which fetches them when it is free. */
export const createWebViewTasks = () => {
  let lastId = 0
  let closed: string[] = []
  let waiting: Asked | undefined
  let taken: Asked | undefined
  let giveTask: ((task: DrawingTask) => void) | undefined

  const handOver = () => {
    if (!waiting || !giveTask) return
    taken = waiting
    waiting = undefined
    giveTask({...taken.task, closed})
    giveTask = undefined
    closed = []
  }

  const drawer: PdfDrawer = {
    // The web view reads the file when it comes to it.
    open: async () => {},
    draw: (drawing, signal) =>
      new Promise((resolve, reject) => {
        const asked = {task: {id: ++lastId, drawing, closed: []}, finish: resolve, fail: reject}
        waiting = asked
        signal.addEventListener('abort', () => {
          if (waiting === asked) waiting = undefined
          resolve(undefined)
        })
        handOver()
      }),
    close: uri => void closed.push(uri),
  }

  return {
    drawer,
    takeTask: () => {
      // A web view that starts anew has lost what it was at.
      taken?.fail(new Error('The drawing page was started again'))
      taken = undefined
      return new Promise<DrawingTask>(resolve => {
        giveTask = resolve
        handOver()
      })
    },
    deliver: async (id: number, picture: PdfPicture | null, error: string | null) => {
      if (taken?.task.id !== id) return
      if (error) taken.fail(new Error(error))
      else taken.finish(picture ?? undefined)
      taken = undefined
    },
  }
}
