import {isAdvertImage, isAuthorImage, isImage} from '#/catalogue/manifest/asset-kinds'
import type {ContentItem, ManifestContent} from '#/catalogue/manifest/manifest.types'
import {isSafeRelativePath} from '#/catalogue/safe-names'
import {toFileUri} from '#/core/file-system/paths'

/** Images that are shown one after the other. */
export interface ImageSet {
  /**
   * URIs of files on the device. Empty for images whose path leads out of the edition's folder, because they must not be
   * displayed.
   */
  imagesUri: string[]
  captions: (string | undefined)[]
  activeIndex: number
}

/** The images that are open in the image viewer. */
export interface OpenedImages {
  images: ImageSet
  /** The article that contains the images. */
  content?: ManifestContent
}

const isArticleImage = (item: ContentItem) => isImage(item) && !isAuthorImage(item) && !isAdvertImage(item)

/** The images of an article in order, except photos of authors and advertisements. */
export function getArticleImages(items: ContentItem[] = [], getPath: (item: ContentItem) => string): ImageSet {
  const images = items.filter(isArticleImage).sort((a, b) => (a.position ?? 0) - (b.position ?? 0))
  return {imagesUri: images.map(item => toFileUri(getPath(item))), captions: images.map(({caption}) => caption), activeIndex: 0}
}

interface NamedImage {
  path: string
  caption?: string
}

/** Like `isSafeRelativePath`, but allows `./`, which stands for the same folder. */
const isInsideFolder = (path: string) => isSafeRelativePath(path.replace(/(^|\/)(\.\/)+/g, '$1'))

/**
 * Creates an image set from the relative paths that a web page sends. If a path leads out of the edition's `folder`, its URI is
 * empty.
 */
export const createPageImages = (images: NamedImage[], folder: string, activeIndex = 0): ImageSet => ({
  imagesUri: images.map(({path}) => (isInsideFolder(path) ? toFileUri(`${folder}/${path}`) : '')),
  captions: images.map(({caption}) => caption),
  activeIndex,
})
