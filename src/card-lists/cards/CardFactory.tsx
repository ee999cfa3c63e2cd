/*
 * Picks the component for a card by the card's type and hands it the data, its position and a
 * handler that opens the card. A table typed by the enum lists the components, and a map made from
 * it does the lookup at run time.
 */
import {type ComponentType, memo} from 'react'

import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import {EExternalCardType} from '#/card-lists/card-enums'
import type {CardListMetadata} from '#/card-lists/card-list-config'
import {useOpenCard} from '#/card-lists/opening/use-open-card'

import type {CardProps} from './card.types'
import {ExternalContentCard} from './ExternalContentCard'
import {InternalContentCard} from './InternalContentCard'
import {MainPublicationCard, PublicationCard} from './PublicationCards'
import {ZKMLargeThumbnailCard} from './ZKMLargeThumbnailCard'
import {ZKMSmallThumbnailCard} from './ZKMSmallThumbnailCard'

/**
 * The `Record` type makes the compiler demand an entry for each enum member, so a new card type
 * can't be forgotten here.
 */
const componentsByType: Record<EExternalCardType, ComponentType<CardProps> | null> = {
  [EExternalCardType.INTERNAL_CONTENT_CARD]: InternalContentCard,
  [EExternalCardType.BASIC_CONTENT_CARD]: ExternalContentCard,
  [EExternalCardType.BASIC_CONTENT_SERIES_CARD]: ExternalContentCard,
  [EExternalCardType.MAIN_THUMBNAIL_CARD]: MainPublicationCard,
  [EExternalCardType.THUMBNAIL_CARD]: PublicationCard,
  [EExternalCardType.ZKM_LARGE_THUMBNAIL_CARD]: ZKMLargeThumbnailCard,
  [EExternalCardType.ZKM_SMALL_THUMBNAIL_CARD]: ZKMSmallThumbnailCard,
  // Cards of these types aren't rendered.
  [EExternalCardType.SAVED_ARTICLES_CARD]: null,
  [EExternalCardType.SEARCH_RESULT_CARD]: null,
}
/**
 * Unlike indexing a plain object, a map finds no inherited properties such as 'constructor', and
 * it accepts `undefined` for a card without a type.
 */
const components = new Map<string | undefined, ComponentType<CardProps> | null>(Object.entries(componentsByType))

interface Props extends Omit<CardProps, 'card' | 'openCard'> {
  cardInfo: ExternalCard
  cardListMetadata: CardListMetadata
  screenRoute?: string
}

/** Renders a card by its type. Renders nothing if the type is unknown. */
export const CardFactory = memo(function CardFactory({cardInfo, cardListMetadata, screenRoute, ...positionProps}: Props) {
  // Must stay above the check for a missing component, because React needs the same hooks in the
  // same order on every render.
  const openCard = useOpenCard(cardInfo, cardListMetadata, screenRoute)
  const Card = components.get(cardInfo.type)
  return Card ? <Card {...positionProps} card={cardInfo} openCard={openCard} /> : null
})
