import type {PublicationCardType, PublicationListConfig} from '#/core/config/groups/publication-card'
import {isReplica} from '#/downloads/state/predicates'

type CardTypes = Pick<PublicationListConfig, 'cardType' | 'cardTypeReplicaOverride' | 'cardTypeNextGenOverride'>

/**
 * Returns the card design for an edition. Printed pages and digital editions can override the design of their slider or archive
 * tab.
 */
export function resolvePublicationCardType(
  {cardType, cardTypeReplicaOverride, cardTypeNextGenOverride}: CardTypes,
  publicationTitleFormat?: string,
): PublicationCardType {
  const override = isReplica({publicationTitleFormat}) ? cardTypeReplicaOverride : cardTypeNextGenOverride
  return override ? {...cardType, ...override} : cardType
}
