import {requireNativeModule} from 'expo'

import {files} from '#/platform/files'

import type {PageArea, PdfDrawer, PdfImage} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'

type NativeModule = {
  /** Draws an area of the file's first page into an image file. Returns the aspect ratio (width / height) of the whole page. */
  draw: (file: string, area: PageArea, width: number, height: number, target: string) => Promise<number>
}

const nativeModule = requireNativeModule<NativeModule>('OrbelPdfPages')

const IMAGES_FOLDER = `${files.cacheFolder}pdf-pages/`
/** File names must not repeat after a restart, because the system caches images by their URI. */
const firstFileNumber = Date.now()
let fileCount = 0

export const releasePdfImage = (image: PdfImage) => void files.deletePath(image as string).catch(() => undefined)

/** Deletes the images of the app's previous run. */
const oldImagesDeletion = files.deletePath(IMAGES_FOLDER).catch(() => undefined)

const drawer: PdfDrawer = {
  // The native renderer opens the file for each drawing and keeps nothing in memory.
  open: async () => {},
  draw: async ({uri, area, width, height}) => {
    await oldImagesDeletion
    // The system may have deleted the folder, because it is in the cache.
    await files.makeFolder(IMAGES_FOLDER)
    fileCount++
    const image = `${IMAGES_FOLDER}${firstFileNumber + fileCount}.jpg`
    const pageRatio = await nativeModule.draw(uri, area, width, height, image)
    return {image, pageRatio}
  },
  close: () => {},
}

export const pdfPages = createPdfPages(drawer)
