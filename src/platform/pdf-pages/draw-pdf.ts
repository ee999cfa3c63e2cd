import {getDocument, RenderingCancelledException} from 'pdfjs-dist/legacy/build/pdf.mjs'
import type {DocumentInitParameters, PDFDocumentLoadingTask} from 'pdfjs-dist/types/src/display/api'

import type {PdfDrawing, PdfImage} from './pdf-pages.types'

type Canvas = HTMLCanvasElement | OffscreenCanvas

/** Draws with pdf.js, whose plain build asks for the browsers of the last few months. */
export const createCanvasDrawer = (
  createCanvas: (width: number, height: number) => Canvas,
  takeImage: (canvas: Canvas) => PdfImage | Promise<PdfImage>,
  options: DocumentInitParameters = {},
) => {
  const files = new Map<string, PDFDocumentLoadingTask>()
  const canvas = createCanvas(0, 0)

  /** Fresh pixels for every page would take longer than most of the drawing. */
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
    // Between two steps there is time for messages, such as one that calls this off.
    task.onContinue = (next: () => void) => setTimeout(next, 0)
    signal.addEventListener('abort', () => task.cancel(), {once: true})
    await task.promise
    return {image: await takeImage(canvas), pageRatio: whole.width / whole.height}
  }

  return {
    open: (uri: string, data: Uint8Array) => {
      const task = getDocument({data, ...options})
      // A damaged file is told of when it's drawn.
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
