import {requireNativeModule} from 'expo'

import {files} from '#/platform/files'

import type {PageArea, PdfDrawer, PdfImage} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'

type Renderer = {
  /** Draws that part of the first page into a picture file, and gives the width to height of the whole page. */
  draw: (file: string, area: PageArea, width: number, height: number, target: string) => Promise<number>
}

const renderer = requireNativeModule<Renderer>('OrbelPdfPages')

const FOLDER = `${files.cacheFolder}pdf-pages/`
/** The system remembers pictures by their address. */
const firstName = Date.now()
let count = 0

export const releasePdfImage = (image: PdfImage) => void files.deletePath(image as string).catch(() => undefined)

/** Pictures that the application was ended with. */
const leftovers = files.deletePath(FOLDER).catch(() => undefined)

const drawer: PdfDrawer = {
  // The system opens a file for each drawing, and keeps nothing of it.
  open: async () => {},
  draw: async ({uri, area, width, height}) => {
    await leftovers
    // The system may empty the cache at any time.
    await files.makeFolder(FOLDER)
    const image = `${FOLDER}${firstName + ++count}.jpg`
    return {image, pageRatio: await renderer.draw(uri, area, width, height, image)}
  },
  close: () => {},
}

export const pdfPages = createPdfPages(drawer)
