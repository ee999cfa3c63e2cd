import type {PdfDrawing, PdfPicture} from './pdf-pages.types'

export type ToPdfWorker =
  | {kind: 'open'; uri: string; bytes: Uint8Array<ArrayBuffer>}
  | {kind: 'draw'; id: number; drawing: PdfDrawing}
  | {kind: 'cancel'; id: number}
  | {kind: 'close'; uri: string}

/** A reply with neither `picture` nor `error` means that the drawing was canceled. */
export type FromPdfWorker = {id: number; picture?: PdfPicture; error?: string}
