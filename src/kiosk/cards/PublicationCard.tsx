import {memo} from 'react'

import {DefaultPublicationCardComponent} from './DefaultPublicationCard'
import type {PublicationCardProps} from './publication-card.types'
import {ThumbCoverPublicationCardComponent} from './ThumbCoverPublicationCard'

/** One edition in a slider or in the archive, in the look that its list is configured with. */
export const PublicationCard = memo(function PublicationCard(props: PublicationCardProps) {
  const Card = props.cardType.type?.startsWith('label-') ? ThumbCoverPublicationCardComponent : DefaultPublicationCardComponent
  return <Card {...props} />
})
