/*
 * Turns the content of a card into props for three kinds of cards: gallery, article and page
 * thumbnail. Each function copies the caller's base props first and then adds its own, so card
 * fields replace base props of the same name. Image paths come from the manifest and are converted
 * to source objects.
 */
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ContentItem, ManifestCardContent} from '#/catalogue/manifest/manifest.types'
import {getSourceUri} from '#/core/file-system/app-paths'

type ImagePaths = Pick<AManifest, 'getContentItemUrl'>

/**
 * `getContentItemUrl` is taken out of the manifest and called on its own, so it must not depend on
 * `this`.
 */
const getImageSource = (image: ContentItem | undefined, {getContentItemUrl}: ImagePaths) =>
  image ? getSourceUri(getContentItemUrl(image)) : undefined

export const getGalleryCardProps = <Base extends object>(
  base: Base,
  {mainImage, title, superTitle}: ManifestCardContent,
  isLight: boolean,
  manifest: ImagePaths,
) => ({...base, isLight, imgSource: getImageSource(mainImage, manifest), title, superTitle})

export const getArticleCardProps = <Base extends object>(
  base: Base,
  card: ManifestCardContent,
  topic: string | undefined,
  manifest: ImagePaths,
) => ({
  ...base,
  superTitle: card.header?.title || topic || card.superTitle,
  title: card.title || '',
  sponsorTitle: card.sponsor?.title,
  sponsorImgSrc: getImageSource(card.sponsor?.image, manifest),
  ...getCardBody(card, manifest),
})

interface CardBody {
  author?: string
  authorImgSrc?: {uri: string}
  imgSrc?: {uri: string}
  standFirst?: string
  body?: string
}

/** A card shows only one of these: the author, an image, the introduction or the text. */
function getCardBody({firstAuthorImage, authors, mainImage, intro, body}: ManifestCardContent, manifest: ImagePaths): CardBody {
  // The image decides, not the name: authors without an image are not shown, and an image without
  // authors leaves `author` undefined.
  if (firstAuthorImage) return {author: authors?.[0], authorImgSrc: getImageSource(firstAuthorImage, manifest)}
  if (mainImage) return {imgSrc: getImageSource(mainImage, manifest)}
  return intro ? {standFirst: intro} : {body}
}

export const getThumbnailCardProps = <Base extends object>(
  base: Base,
  publicationPageId: number,
  manifest: Pick<AManifest, 'getPreviewPath'>,
) => ({...base, imgSource: getSourceUri(manifest.getPreviewPath(publicationPageId))})
