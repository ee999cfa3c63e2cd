import type {AManifest} from '#/catalogue/manifest/manifest'
import {toFileUri} from '#/core/file-system/paths'
import {setTimeoutPromise} from '#/core/wait'
import {setExpectedRatio} from '#/reader/page-view/use-page-ratios'

/**
 * Maximum time in milliseconds that the measurement may delay the opening of an edition. iOS loads only a few images at once,
 * including local files, so slow downloads of other images may block it.
 */
const LONGEST_WAIT = 200

/** Measures the preview of the first page, so that the page has the right shape before its PDF is drawn. */
export async function prepareFirstPreview(manifest: AManifest, pageIndex: number) {
  const page = manifest.isReplica ? manifest.pages[pageIndex] : undefined
  if (!page) return
  const {measureImage} = await import('#/ui/images/image-size')
  const measured = measureImage(toFileUri(manifest.getPreviewPath(page.publicationPageId))).catch(() => undefined)
  const size = await Promise.race([measured, setTimeoutPromise(LONGEST_WAIT)])
  if (size) setExpectedRatio(size.width / size.height)
}

const BETWEEN_STEPS = 50

/**
 * Evaluates the libraries for printed pages before the user opens the first edition: this takes a third as long as the app's
 * whole start. The pauses between the steps let the app react to taps.
 */
export async function warmUpLibraries() {
  const {warmUpSteps} = await import('#/reader/page-view/warm-up-steps')
  for (const makeUse of warmUpSteps) {
    await setTimeoutPromise(BETWEEN_STEPS)
    makeUse()
  }
}
