import {getArticleCardProps, getGalleryCardProps, getThumbnailCardProps} from '#/catalogue/manifest/card-props'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {ECardType} from '#/catalogue/manifest/manifest-enums'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

import {ArticleCard} from './ArticleCard'
import type {PageCardProps} from './card.types'
import {GalleryCard} from './GalleryCard'
import {ThumbnailCard} from './ThumbnailCard'

/** Renders the type of card that the page defines. */
export function PageCard({manifest, page, ...base}: PageCardProps & {manifest: AManifest; page: ManifestPage}) {
  const {cardType, content = {}, parameters} = page.card ?? {}
  switch (cardType) {
    case ECardType.GALLERY:
    case ECardType.GALLERY_DARK:
      return <GalleryCard {...getGalleryCardProps(base, content, /* isLight */ cardType === ECardType.GALLERY, manifest)} />
    case ECardType.ARTICLE:
      return <ArticleCard {...getArticleCardProps(base, content, parameters?.topic, manifest)} />
    default:
      return <ThumbnailCard {...getThumbnailCardProps(base, page.publicationPageId, manifest)} />
  }
}
