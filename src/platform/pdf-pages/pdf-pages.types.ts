/** A rectangle in fractions of the page size, from the top left corner. */
export type PageArea = {x: number; y: number; width: number; height: number}

/** An area of a file's first page, and the size of its picture in pixels. */
export type PdfDrawing = {uri: string; area: PageArea; width: number; height: number}

/** On phones the address of a picture file, in browsers a bitmap. */
export type PdfImage = string | ImageBitmap

export type PdfPicture = {
  image: PdfImage
  /** Width / height of the whole page. */
  pageRatio: number
}

/** Draws outside the JavaScript thread of the app. */
export type PdfDrawer = {
  /** Must be called before the first `draw()` of a file. */
  open: (uri: string) => Promise<void>
  /** Returns undefined if the signal aborts the drawing. */
  draw: (drawing: PdfDrawing, signal: AbortSignal) => Promise<PdfPicture | undefined>
  /** Frees the memory used for this file. */
  close: (uri: string) => void
}

export type PdfPages = Pick<PdfDrawer, 'close'> & {
  /** Draws one picture at a time. The picture with the lowest order is drawn first. */
  draw: (drawing: PdfDrawing, getOrder: () => number, signal: AbortSignal) => Promise<PdfPicture | undefined>
}
