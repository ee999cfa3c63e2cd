import type {AManifest} from '#/catalogue/manifest/manifest'
import {toFileUri} from '#/core/file-system/paths'
import {setTimeoutPromise} from '#/core/wait'
import {expectRatio} from '#/reader/page-view/use-page-ratios'

/** An iPhone loads few pictures at once, its own files among them: no edition waits for those that come slowly over the line. */
const LONGEST_WAIT = 200

/** Image views of phones decode by themselves. But what shape the page has must be known before it is drawn from its PDF. */
export async function preparePreviewOf(manifest: AManifest, pageIndex: number) {
  const page = manifest.isReplica ? manifest.pages[pageIndex] : undefined
  if (!page) return
  const {measureImage} = await import('#/ui/images/image-size')
  const measured = measureImage(toFileUri(manifest.getPreviewPath(page.publicationPageId))).catch(() => undefined)
  const size = await Promise.race([measured, setTimeoutPromise(LONGEST_WAIT)])
  if (size) expectRatio(size.width / size.height)
}

const BETWEEN_STEPS = 50

/**
 * The libraries of printed pages take a third as long to run as all that a start runs. They do so before the first edition is
 * opened, in steps between which a tap finds its way.
 */
export async function runLibraries() {
  const {firstUses} = await import('#/reader/page-view/first-uses')
  for (const makeUse of firstUses) {
    await setTimeoutPromise(BETWEEN_STEPS)
    makeUse()
  }
}
