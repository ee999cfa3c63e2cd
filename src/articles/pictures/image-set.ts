import {isAdvertImage, isAuthorImage, isImage} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem, ManifestContent} from '#/catalogue/manifest/manifest.types'
import {isSafeRelativePath} from '#/catalogue/safe-names'
import {toFileUri} from '#/core/file-system/paths'

/** Pictures to look at, one after the other. */
export interface ImageSet {
  /** Addresses of stored files; empty for a picture that may not be shown. */
  imagesUri: string[]
  captions: (string | undefined)[]
  activeIndex: number
}

/** Pictures that somebody looks at. */
export interface OpenedImages {
  set: ImageSet
  /** The article that they belong to. */
  content?: ManifestContent
}

const isShown = (item: ContentItem) => isImage(item) && !isAuthorImage(item) && !isAdvertImage(item)

/** The pictures of an article in their order; not those of its author and of advertisements. */
export function imagesOfContent(items: ContentItem[] = [], getPath: (item: ContentItem) => string): ImageSet {
  const images = items.filter(isShown).sort((a, b) => (a.position ?? 0) - (b.position ?? 0))
  return {imagesUri: images.map(item => toFileUri(getPath(item))), captions: images.map(({caption}) => caption), activeIndex: 0}
}

interface NamedImage {
  path: string
  caption?: string
}

const withoutDots = (path: string) => path.replace(/(^|\/)(\.\/)+/g, '$1')

/** Pictures that a page names below the folder of its edition. A path that leads out of there gets no address. */
export const imagesOfPage = (images: NamedImage[], folder: string, activeIndex = 0): ImageSet => ({
  imagesUri: images.map(({path}) => (isSafeRelativePath(withoutDots(path)) ? toFileUri(`${folder}/${path}`) : '')),
  captions: images.map(({caption}) => caption),
  activeIndex,
})
