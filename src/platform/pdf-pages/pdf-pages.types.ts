/** A part of a page. All values are fractions of the page size, measured from the top left corner. */
export type PageArea = {x: number; y: number; width: number; height: number}

/** What to draw: an area of the file's first page, and the size of the resulting image in pixels. */
export type PdfDrawing = {uri: string; area: PageArea; width: number; height: number}

/** The URI of an image file on phones, a bitmap in browsers. */
export type PdfImage = string | ImageBitmap

export type PdfPicture = {
  image: PdfImage
  /** Width / height of the whole page. */
  pageRatio: number
}

/** Draws PDF pages outside of the app's JavaScript thread. */
export type PdfDrawer = {
  /** Must be called before the first `draw()` of a file. */
  open: (uri: string) => Promise<void>
  /** Returns undefined if the signal aborts the drawing. */
  draw: (drawing: PdfDrawing, signal: AbortSignal) => Promise<PdfPicture | undefined>
  /** Frees the memory used for this file. */
  close: (uri: string) => void
}

export type PdfPages = Pick<PdfDrawer, 'close'> & {
  /** Draws one image at a time, starting with the one whose `getOrder()` returns the lowest number. */
  draw: (drawing: PdfDrawing, getOrder: () => number, signal: AbortSignal) => Promise<PdfPicture | undefined>
}
