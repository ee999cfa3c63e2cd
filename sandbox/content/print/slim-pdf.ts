import {inflateSync} from 'node:zlib'
import {PDFDict, PDFDocument, PDFName, PDFRawStream, PDFString} from 'pdf-lib'

/**
 * Rounds the numbers in the PDF. The browser writes eight digits, but differences of less than a tenth of a pixel are invisible.
 */
const shortened = (text: string) => {
  const value = Number(text)
  const size = Math.abs(value)
  return String(
    size >= 10
      ? Number(value.toFixed(1))
      : size >= 1
        ? Number(value.toFixed(4))
        : Number(value.toPrecision(4))
            .toFixed(6)
            .replace(/\.?0+$/, ''),
  )
}

const drawsPage = (stream: PDFRawStream) => {
  const subtype = stream.dict.get(PDFName.of('Subtype'))
  return !stream.dict.has(PDFName.of('Length1')) && (!subtype || subtype === PDFName.of('Form'))
}

/** Reduces the PDF to about half its size and removes its timestamps, so that each run produces the same file. */
export async function slimPdf(bytes: Buffer): Promise<Uint8Array> {
  const document = await PDFDocument.load(bytes, {updateMetadata: false})
  for (const [reference, entry] of document.context.enumerateIndirectObjects()) {
    if (entry instanceof PDFDict) {
      for (const name of ['CreationDate', 'ModDate'])
        if (entry.has(PDFName.of(name))) entry.set(PDFName.of(name), PDFString.of('D:20200101000000Z'))
    }
    if (
      !(entry instanceof PDFRawStream) ||
      !drawsPage(entry) ||
      entry.dict.get(PDFName.of('Filter')) !== PDFName.of('FlateDecode')
    )
      continue
    const drawing = inflateSync(entry.contents).toString('latin1')
    if (!/^[\x09\x0a\x0d\x20-\x7e]*$/.test(drawing)) continue
    const slim = document.context.flateStream(drawing.replace(/(?<![\w<])-?\d*\.\d{2,}/g, shortened))
    for (const [name, value] of entry.dict.entries()) {
      if (!['Filter', 'Length'].includes(name.decodeText())) slim.dict.set(name, value)
    }
    document.context.assign(reference, slim)
  }
  return document.save({useObjectStreams: true})
}
