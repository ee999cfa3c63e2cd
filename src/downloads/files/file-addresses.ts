import type {FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {isPNGImage, isZip} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem, ManifestAsset} from '#/catalogue/manifest/manifest.types'
import {isLowEnd} from '#/core/device/device-info'
import {text} from '#/core/lenient-schema'
import {ESizes} from '#/downloads/files/image-sizes'

type Patterns = FileAddressPatterns

/**
 * Fills the placeholders of a URL pattern. Returns an empty string if the publisher sent no valid pattern. Values are inserted by
 * a function, because `replace()` would interpret a `$` in a string.
 */
const fillPattern = (pattern: unknown, values: Record<string, string | number>) =>
  Object.entries(values).reduce((url, [name, value]) => url.replace(`%${name}%`, () => String(value)), text(pattern) ?? '')

const getHtmlContainerUrl = (patterns: Patterns, contentId: number | string) =>
  fillPattern(patterns.htmlContainerPattern, {CONTENT_ID: contentId})

export const getHtmlPageUrl = (patterns: Patterns, pageId: number, size: string) =>
  fillPattern(patterns.htmlPattern, {SIZENAME: size, PUBPAGE_ID: pageId})

export const getImageUrl = (patterns: Patterns, item: ContentItem, size: ESizes) =>
  fillPattern(isPNGImage(item) ? patterns.imagePngPattern : patterns.imagePattern, {SIZENAME: size, IMAGE_ID: item.id})

export const getJsonUrl = (patterns: Pick<Patterns, 'jsonPattern'>, name: string) =>
  fillPattern(patterns.jsonPattern, {JSON_NAME: name})

export const getNGZipUrl = (patterns: Patterns, version: string) =>
  fillPattern(patterns.nextGenReaderPattern, {NEXTGEN_VERSION: version})

export const getPdfUrl = (patterns: Patterns, pageId: number) => fillPattern(patterns.pdfPattern, {PUBPAGE_ID: pageId})

export const getPreviewUrl = (patterns: Patterns, pageId: number, size: ESizes) =>
  fillPattern(patterns.previewPattern, {SIZENAME: size, PUBPAGE_ID: pageId})

export const getContentAssetDownloadUrl = (patterns: Patterns, asset: ManifestAsset, kind: string) =>
  fillPattern(patterns.albHtmlPattern, {SIZENAME: kind, ID: asset.id})

export const getHTMLBundleZipUrl = (patterns: Patterns, name: string) => fillPattern(patterns.zipPattern, {ZIP_NAME: name})

export const getContentItemDownloadUrl = (patterns: Patterns, item: ContentItem) =>
  isZip(item) ? getHtmlContainerUrl(patterns, item.id) : getImageUrl(patterns, item, getImageSize())

/** Size of page previews and article images on this device. */
export const getImageSize = () => (isLowEnd() ? ESizes.MEDIUM : ESizes.LARGE)
