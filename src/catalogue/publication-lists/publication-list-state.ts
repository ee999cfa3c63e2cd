import type {OrbelError} from '#/catalogue/publication-lists/orbel-error'
import type {PublicationLists} from '#/catalogue/publication-lists/publication-record'

export interface ContentPackagePublicationsState {
  /** Whether a list is being fetched. All publication lists share this flag. */
  isLoading: boolean
  error?: OrbelError
  dict: PublicationLists
}

export interface WithPublicationLists {
  contentPackagePublications: ContentPackagePublicationsState
}

export const defaultContentPackagePublicationState: ContentPackagePublicationsState = {isLoading: false, dict: {}}
