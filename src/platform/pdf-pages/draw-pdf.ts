import {getDocument, RenderingCancelledException} from 'pdfjs-dist/legacy/build/pdf.mjs'
import type {DocumentInitParameters, PDFDocumentLoadingTask} from 'pdfjs-dist/types/src/display/api'

import type {PdfDrawing, PdfImage} from './pdf-pages.types'

type Canvas = HTMLCanvasElement | OffscreenCanvas

/**
 * Draws PDF pages on a canvas with pdf.js. Uses the legacy build, because the default build supports only browser versions of the
 * last few months.
 */
export const createCanvasDrawer = (
  createCanvas: (width: number, height: number) => Canvas,
  takeImage: (canvas: Canvas) => PdfImage | Promise<PdfImage>,
  options: DocumentInitParameters = {},
) => {
  const files = new Map<string, PDFDocumentLoadingTask>()
  const canvas = createCanvas(0, 0)

  /** Reuses the canvas if the size is the same: allocating a new one takes longer than most drawings. */
  const prepareCanvas = (width: number, height: number) => {
    if (canvas.width === width && canvas.height === height) (canvas.getContext('2d') as CanvasRenderingContext2D).reset()
    else Object.assign(canvas, {width, height})
  }

  const render = async ({uri, area, width, height}: PdfDrawing, signal: AbortSignal) => {
    const file = await files.get(uri)?.promise
    const page = await file?.getPage(1)
    if (!page || signal.aborted) return undefined
    const whole = page.getViewport({scale: 1})
    const scale = width / (area.width * whole.width)
    const viewport = page.getViewport({
      scale,
      offsetX: -area.x * whole.width * scale,
      offsetY: -area.y * whole.height * scale,
    })
    prepareCanvas(width, height)
    const task = page.render({canvas: canvas as HTMLCanvasElement, viewport})
    // A timeout between two drawing steps lets the worker receive messages, such as a cancellation.
    task.onContinue = (next: () => void) => setTimeout(next, 0)
    signal.addEventListener('abort', () => task.cancel(), {once: true})
    await task.promise
    return {image: await takeImage(canvas), pageRatio: whole.width / whole.height}
  }

  return {
    open: (uri: string, data: Uint8Array) => {
      const task = getDocument({data, ...options})
      // Errors of damaged files are reported by `draw()`.
      task.promise.catch(() => undefined)
      void files.get(uri)?.destroy()
      files.set(uri, task)
    },
    draw: async (drawing: PdfDrawing, signal: AbortSignal) => {
      try {
        return await render(drawing, signal)
      } catch (error) {
        if (error instanceof RenderingCancelledException || signal.aborted) return undefined
        throw error
      }
    },
    close: (uri: string) => {
      void files.get(uri)?.destroy()
      files.delete(uri)
      if (!files.size) Object.assign(canvas, {width: 0, height: 0})
    },
  }
}
