import type {PublicationCardType, PublicationListConfig} from '#/core/config/groups/publication-card'
import {isReplica} from '#/downloads/state/predicates'

type CardTypes = Pick<PublicationListConfig, 'cardType' | 'cardTypeReplicaOverride' | 'cardTypeNextGenOverride'>

/** The look of one edition in a slider or an archive tab; each reading format may have its own. */
export function resolvePublicationCardType(
  {cardType, cardTypeReplicaOverride, cardTypeNextGenOverride}: CardTypes,
  publicationTitleFormat?: string,
): PublicationCardType {
  const override = isReplica({publicationTitleFormat}) ? cardTypeReplicaOverride : cardTypeNextGenOverride
  return override ? {...cardType, ...override} : cardType
}
