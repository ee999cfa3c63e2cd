import type {PublicationCardType, PublicationListConfig} from '#/core/config/groups/publication-card'
import {isReplica} from '#/downloads/state/predicates'

type CardTypes = Pick<PublicationListConfig, 'cardType' | 'cardTypeReplicaOverride' | 'cardTypeNextGenOverride'>

/**
 * Returns the card design for an edition. The configuration of a carousel or archive tab can contain a different design for
 * printed or for digital editions.
 */
export function resolvePublicationCardType(
  {cardType, cardTypeReplicaOverride, cardTypeNextGenOverride}: CardTypes,
  publicationTitleFormat?: string,
): PublicationCardType {
  const override = isReplica({publicationTitleFormat}) ? cardTypeReplicaOverride : cardTypeNextGenOverride
  return override ? {...cardType, ...override} : cardType
}
