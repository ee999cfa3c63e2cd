import {cpSync, readFileSync} from 'node:fs'
import path from 'node:path'

const source = 'node_modules/pdfjs-dist'
const {version} = JSON.parse(readFileSync(path.join(source, 'package.json'), 'utf8')) as {version: string}

/** Folder for the decoders, colour profiles, character maps and fonts that pdf.js loads on demand. Each version has its own. */
const place = `assets/pdfjs-${version}`

export function copyPdfResources(folder: string) {
  for (const part of ['wasm', 'iccs', 'cmaps', 'standard_fonts']) {
    // Scripts in PDF forms are never run.
    const filter = (file: string) => !file.includes('quickjs')
    cpSync(path.join(source, part), path.join(folder, place, part), {recursive: true, filter})
  }
}

/** Hundreds of files that most users never need. A browser caches them when a page requests them. */
export const isLoadedOnDemand = (file: string) => file.includes(place) && !/\.(wasm|icc)$/.test(file)
