import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import type {SeparatorPosition} from './separators'

/** What every item of the reader's header is given. */
export interface HeaderItemProps {
  manifest: AManifest
  publicationIdentifier: PublicationIdentifier
  publicationTitlePosition?: number | string
  separatorPosition?: SeparatorPosition
  onlyFirstPage?: boolean
}
