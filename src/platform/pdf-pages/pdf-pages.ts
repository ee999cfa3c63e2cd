import {requireNativeModule} from 'expo'

import {files} from '#/platform/files'

import type {PageArea, PdfDrawer, PdfImage} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'

type Renderer = {
  /** Draws an area of the file's first page into an image file. Returns the aspect ratio (width / height) of the whole page. */
  draw: (file: string, area: PageArea, width: number, height: number, target: string) => Promise<number>
}

const renderer = requireNativeModule<Renderer>('OrbelPdfPages')

const FOLDER = `${files.cacheFolder}pdf-pages/`
/** File names must not repeat after a restart, because the system caches images by their URI. */
const firstName = Date.now()
let count = 0

export const releasePdfImage = (image: PdfImage) => void files.deletePath(image as string).catch(() => undefined)

/** Deletes the images of the app's previous run. */
const leftovers = files.deletePath(FOLDER).catch(() => undefined)

const drawer: PdfDrawer = {
  // The native renderer opens the file for each drawing and keeps nothing in memory.
  open: async () => {},
  draw: async ({uri, area, width, height}) => {
    await leftovers
    // The system may have deleted the folder, because it is in the cache.
    await files.makeFolder(FOLDER)
    const image = `${FOLDER}${firstName + ++count}.jpg`
    return {image, pageRatio: await renderer.draw(uri, area, width, height, image)}
  },
  close: () => {},
}

export const pdfPages = createPdfPages(drawer)
