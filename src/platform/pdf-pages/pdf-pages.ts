import {requireNativeModule} from 'expo'

import {files} from '#/platform/files'

import type {PageArea, PdfDrawer, PdfImage} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'

type Renderer = {
  /** Draws this area of the first page into a picture file. Returns the aspect ratio (width / height) of the whole page. */
  draw: (file: string, area: PageArea, width: number, height: number, target: string) => Promise<number>
}

const renderer = requireNativeModule<Renderer>('OrbelPdfPages')

const FOLDER = `${files.cacheFolder}pdf-pages/`
/** File names must not repeat after a restart, because the system caches pictures by address. */
const firstName = Date.now()
let count = 0

export const releasePdfImage = (image: PdfImage) => void files.deletePath(image as string).catch(() => undefined)

/** Pictures left over from the last run of the app. */
const leftovers = files.deletePath(FOLDER).catch(() => undefined)

const drawer: PdfDrawer = {
  // The native renderer opens the file for each drawing and keeps nothing in memory.
  open: async () => {},
  draw: async ({uri, area, width, height}) => {
    await leftovers
    // The system may clear the cache at any time.
    await files.makeFolder(FOLDER)
    const image = `${FOLDER}${firstName + ++count}.jpg`
    return {image, pageRatio: await renderer.draw(uri, area, width, height, image)}
  },
  close: () => {},
}

export const pdfPages = createPdfPages(drawer)
