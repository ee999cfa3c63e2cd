import type {Coordinates} from '#/catalogue/coordinates'
import {fetchSuggestedActionForContent} from '#/catalogue/formats/suggested-actions'
import {isValidContentAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestContent} from '#/catalogue/manifest/manifest.types'
import {COORD_PAGE_SIZE} from '#/core/constants'

const canBeOpened = (content: ManifestContent) =>
  content.contentAssets?.some(isValidContentAsset) || fetchSuggestedActionForContent({content, useLinkHandling: true})

/** The areas of a printed page that can be clicked, in fractions of the page. The mouse pointer becomes a hand there. */
export function findStoryAreas(manifest: AManifest, publicationPageId: number, coordinates?: Coordinates) {
  const contents = manifest.getPageByPublicationPageId(publicationPageId)?.content?.filter(canBeOpened)
  const areas = coordinates?.Pages.find(page => page.PublicationPageId === publicationPageId)?.Content ?? []
  // The coordinates refer to a page whose width and height are `COORD_PAGE_SIZE`.
  return areas
    .filter(({ContentId}) => contents?.some(({contentId}) => contentId === ContentId))
    .map(({StartX, StartY, Width, Height}) => ({
      x: StartX / COORD_PAGE_SIZE,
      y: StartY / COORD_PAGE_SIZE,
      width: Width / COORD_PAGE_SIZE,
      height: Height / COORD_PAGE_SIZE,
    }))
}
