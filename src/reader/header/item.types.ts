import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import type {SeparatorPosition} from './separators'

/** Props of all items in the reader's header. */
export interface HeaderItemProps {
  manifest: AManifest
  publicationIdentifier: PublicationIdentifier
  publicationTitlePosition?: number | string
  separatorPosition?: SeparatorPosition
  onlyFirstPage?: boolean
}
