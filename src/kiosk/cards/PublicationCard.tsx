import {memo} from 'react'

import {DefaultPublicationCardComponent} from './DefaultPublicationCard'
import type {PublicationCardProps} from './publication-card.types'
import {ThumbCoverPublicationCardComponent} from './ThumbCoverPublicationCard'

/** The card of an edition in a carousel or in the archive. `cardType` determines its design. */
export const PublicationCard = memo(function PublicationCard(props: PublicationCardProps) {
  const Card = props.cardType.type?.startsWith('label-') ? ThumbCoverPublicationCardComponent : DefaultPublicationCardComponent
  return <Card {...props} />
})
