import type {OrbelError} from '#/catalogue/publication-lists/orbel-error'
import type {PublicationLists} from '#/catalogue/publication-lists/publication-record'

export interface ContentPackagePublicationsState {
  /** Shared by the lists of all download tokens. */
  isLoading: boolean
  error?: OrbelError
  dict: PublicationLists
}

export interface WithPublicationLists {
  contentPackagePublications: ContentPackagePublicationsState
}

export const defaultContentPackagePublicationState: ContentPackagePublicationsState = {isLoading: false, dict: {}}
