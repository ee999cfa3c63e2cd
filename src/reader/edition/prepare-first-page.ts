import type {AManifest} from '#/catalogue/manifest/manifest'
import {toFileUri} from '#/core/file-system/paths'
import {expectRatio} from '#/reader/page-view/use-page-ratios'
import {measureImage} from '#/ui/images/image-size'

/** Image views of phones decode by themselves. But what shape the page has must be known before it is drawn from its PDF. */
export async function preparePreviewOf(manifest: AManifest, pageIndex: number) {
  const page = manifest.isReplica ? manifest.pages[pageIndex] : undefined
  if (!page) return
  const size = await measureImage(toFileUri(manifest.getPreviewPath(page.publicationPageId))).catch(() => undefined)
  if (size) expectRatio(size.width / size.height)
}
