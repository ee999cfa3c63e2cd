import {useSelector} from 'react-redux'

import type {Coordinates} from '#/catalogue/coordinates'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectAvailablePageIds} from '#/downloads/state/page-selectors'
import type {ReplicaReaderPublication} from '#/catalogue/manifest/manifest.types'

import {getPageLinkIcons} from './link-icons'
import {findStoryAreas} from './story-areas'

const haveSameMembers = (one: Set<number>, other: Set<number>) => one.size === other.size && [...one].every(id => other.has(id))

/**
 * Converts the edition to the format of `ReplicaReader`. React Compiler reuses the result until another page has been downloaded.
 */
export function useReplicaPublication(
  id: PublicationIdentifier,
  manifest: AManifest,
  coordinates?: Coordinates,
): ReplicaReaderPublication {
  const availablePageIds = useSelector(selectAvailablePageIds(id, manifest), haveSameMembers)
  const {id: publicationId, pages} = manifest.publication(availablePageIds)
  return {
    id: Number(publicationId),
    pages: pages.map(page => ({
      ...page,
      publicationPageId: Number(page.publicationPageId),
      enrichmentCoordinates: getPageLinkIcons(manifest, page.publicationPageId, coordinates),
      storyAreas: findStoryAreas(manifest, Number(page.publicationPageId), coordinates),
    })),
  }
}
