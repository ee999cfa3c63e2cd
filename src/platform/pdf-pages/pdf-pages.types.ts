/** A rectangle in fractions of the page, from its top left corner. */
export type PageArea = {x: number; y: number; width: number; height: number}

/** A part of a file's first page, filling a picture of so many pixels. */
export type PdfDrawing = {uri: string; area: PageArea; width: number; height: number}

/** Phones get a picture's address, the browser its pixels. */
export type PdfImage = string | ImageBitmap

export type PdfPicture = {
  image: PdfImage
  /** Width to height of the whole page. */
  pageRatio: number
}

/** The place where pictures are drawn, beside the application's own thread. */
export type PdfDrawer = {
  /** Comes before the first drawing from a file. */
  open: (uri: string) => Promise<void>
  /** Undefined when the signal called it off. */
  draw: (drawing: PdfDrawing, signal: AbortSignal) => Promise<PdfPicture | undefined>
  /** Lets go of what drawing from this file has left in memory. */
  close: (uri: string) => void
}

export type PdfPages = Pick<PdfDrawer, 'close'> & {
  /** One picture at a time, the one of the lowest order first. */
  draw: (drawing: PdfDrawing, getOrder: () => number, signal: AbortSignal) => Promise<PdfPicture | undefined>
}
