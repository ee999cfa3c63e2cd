import type {PdfDrawing, PdfPicture} from './pdf-pages.types'

export type ToPdfWorker =
  | {kind: 'open'; uri: string; bytes: Uint8Array<ArrayBuffer>}
  | {kind: 'draw'; id: number; drawing: PdfDrawing}
  | {kind: 'cancel'; id: number}
  | {kind: 'close'; uri: string}

/** Without a picture and an error the drawing was called off. */
export type FromPdfWorker = {id: number; picture?: PdfPicture; error?: string}
