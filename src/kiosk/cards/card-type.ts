import type {PublicationCardType, PublicationListConfig} from '#/core/config/groups/publication-card'
import {isReplica} from '#/downloads/state/predicates'

type CardTypes = Pick<PublicationListConfig, 'cardType' | 'cardTypeReplicaOverride' | 'cardTypeNextGenOverride'>

/** The card design of an edition in a slider or an archive tab. It can be overridden for each reading format. */
export function resolvePublicationCardType(
  {cardType, cardTypeReplicaOverride, cardTypeNextGenOverride}: CardTypes,
  publicationTitleFormat?: string,
): PublicationCardType {
  const override = isReplica({publicationTitleFormat}) ? cardTypeReplicaOverride : cardTypeNextGenOverride
  return override ? {...cardType, ...override} : cardType
}
