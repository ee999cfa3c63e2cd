import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ContentItem, ManifestCardContent} from '#/catalogue/manifest/manifest.types'
import {getSourceUri} from '#/core/file-system/app-paths'

type Files = Pick<AManifest, 'getContentItemUrl'>

const sourceOf = (image: ContentItem | undefined, {getContentItemUrl}: Files) =>
  image ? getSourceUri(getContentItemUrl(image)) : undefined

export const getGalleryCardProps = <Base extends object>(
  base: Base,
  {mainImage, title, superTitle}: ManifestCardContent,
  isLight: boolean,
  manifest: Files,
) => ({...base, isLight, imgSource: sourceOf(mainImage, manifest), title, superTitle})

export const getArticleCardProps = <Base extends object>(
  base: Base,
  card: ManifestCardContent,
  topic: string | undefined,
  manifest: Files,
) => ({
  ...base,
  superTitle: card.header?.title || topic || card.superTitle,
  title: card.title || '',
  sponsorTitle: card.sponsor?.title,
  sponsorImgSrc: sourceOf(card.sponsor?.image, manifest),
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
function getCardBody({firstAuthorImage, authors, mainImage, intro, body}: ManifestCardContent, manifest: Files): CardBody {
  if (firstAuthorImage) return {author: authors?.[0], authorImgSrc: sourceOf(firstAuthorImage, manifest)}
  if (mainImage) return {imgSrc: sourceOf(mainImage, manifest)}
  return intro ? {standFirst: intro} : {body}
}

export const getThumbnailCardProps = <Base extends object>(
  base: Base,
  publicationPageId: number,
  manifest: Pick<AManifest, 'getPreviewPath'>,
) => ({...base, imgSource: getSourceUri(manifest.getPreviewPath(publicationPageId))})
