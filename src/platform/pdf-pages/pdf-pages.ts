import type {PdfImage} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'
import {createWebViewTasks} from './web-view-tasks'

/** `PdfPagesHost` shows the web view that works on these. */
export const webViewTasks = createWebViewTasks()

export const pdfPages = createPdfPages(webViewTasks.drawer)

/** Pictures are texts here, which need no release. */
export const releasePdfImage = (_: PdfImage) => {}
