import {cpSync, readFileSync} from 'node:fs'
import path from 'node:path'

const source = 'node_modules/pdfjs-dist'
const {version} = JSON.parse(readFileSync(path.join(source, 'package.json'), 'utf8')) as {version: string}

/** Decoders, colour profile, character maps and fonts, which pdf.js fetches when a page needs them. Each version has its own. */
const place = `assets/pdfjs-${version}`

export function copyPdfResources(folder: string) {
  for (const part of ['wasm', 'iccs', 'cmaps', 'standard_fonts']) {
    // Scripts in forms are never run.
    const filter = (file: string) => !file.includes('quickjs')
    cpSync(path.join(source, part), path.join(folder, place, part), {recursive: true, filter})
  }
}

/** Hundreds of files, of which most readers never need one: a browser keeps them once a page has asked for them. */
export const isSeldomNeeded = (file: string) => file.includes(place) && !/\.(wasm|icc)$/.test(file)
