import type {AManifest} from '#/catalogue/manifest/manifest'
import {toFileUri} from '#/core/file-system/paths'
import {setTimeoutPromise} from '#/core/wait'
import {setExpectedRatio} from '#/reader/printed-pages/use-page-ratios'

/**
 * Maximum time in milliseconds by which measuring the preview of the first page may delay the opening of an edition. On iOS, the
 * measurement may be slow while other images are being downloaded, because iOS loads only a few images at once.
 */
const MAX_WAIT_MILLIS = 200

/** Measures the preview of the first page, so that the page has the right aspect ratio before its PDF is drawn. */
export async function prepareFirstPreview(manifest: AManifest, pageIndex: number) {
  const page = manifest.isReplica ? manifest.pages[pageIndex] : undefined
  if (!page) return
  const {measureImage} = await import('#/ui/images/image-size')
  const measuring = measureImage(toFileUri(manifest.getPreviewPath(page.publicationPageId))).catch(() => undefined)
  const size = await Promise.race([measuring, setTimeoutPromise(MAX_WAIT_MILLIS)])
  if (size) setExpectedRatio(size.width / size.height)
}

const PAUSE_MILLIS = 50

/**
 * Loads the libraries for printed pages in advance. Loading them takes a third as long as the app's startup and would delay the
 * first edition that the user opens. The pauses between the libraries let the app react to taps.
 */
export async function warmUpLibraries() {
  const {warmUpSteps} = await import('#/reader/printed-pages/warm-up-steps')
  for (const loadModules of warmUpSteps) {
    await setTimeoutPromise(PAUSE_MILLIS)
    loadModules()
  }
}
