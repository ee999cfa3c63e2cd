import {memo} from 'react'

import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import type {PublicationCardType} from '#/core/config/groups/publication-card'
import {calculatePublicationCardWidth, getSpotlightCardConfig} from '#/kiosk/cards/card-sizing'
import {resolvePublicationCardType} from '#/kiosk/cards/card-type'
import type {PublicationCardProps} from '#/kiosk/cards/publication-card.types'
import {PublicationCard} from '#/kiosk/cards/PublicationCard'
import {useTokens} from '#/ui/theme/theme-context'

import {SeeAllCard} from './SeeAllCard'
import {SEE_ALL, type SliderItem} from './slider-item'

interface Props extends Pick<PublicationCardProps, 'selectMode' | 'selected' | 'onSelected'> {
  item: SliderItem
  index: number
  sliderConfig: KioskSliderConfig
  sliderVisibleWidth: number
  aspectRatio: number
  onSeeAllCardPressed: () => void
  /** If true, the cover is reloaded when the edition's date changes, because the new cover may have the same path. */
  shouldReloadOnNewDate?: boolean
  /** Allows highlighting the first card, if this is enabled in the carousel's configuration. */
  isSpotlightAllowed?: boolean
}

/** Adds a line of text above the card's title. */
const withSupertitle = (cardDesign: PublicationCardType, content?: string): PublicationCardType =>
  content ? {...cardDesign, supertitleConfig: {content, maxLines: 1}} : cardDesign

export const PublicationCardItem = memo(function PublicationCardItem({
  item,
  index,
  sliderConfig,
  sliderVisibleWidth,
  aspectRatio,
  onSeeAllCardPressed,
  shouldReloadOnNewDate,
  isSpotlightAllowed = true,
  ...selectionProps
}: Props) {
  const tokens = useTokens()
  const firstCardSpotlight = isSpotlightAllowed ? getSpotlightCardConfig(sliderConfig) : undefined
  const spotlight = index === 0 ? firstCardSpotlight : undefined
  const defaultWidth = sliderConfig.cardWidth?.(tokens) ?? tokens.SizePublicationCardSlidersCardWidth
  const width = calculatePublicationCardWidth(spotlight?.cardWidth(tokens) || defaultWidth, sliderVisibleWidth)

  if (item === SEE_ALL) return <SeeAllCard width={width} onPress={onSeeAllCardPressed} isOutlined={!firstCardSpotlight} />
  // `PublicationCard` reloads the cover when this value changes.
  const coverDate = shouldReloadOnNewDate ? item.contentPackagePublicationDate : undefined
  const cardDesign = resolvePublicationCardType(sliderConfig, item.publicationTitleFormat)
  return (
    <PublicationCard
      {...selectionProps}
      publication={item}
      cardType={withSupertitle(cardDesign, spotlight?.label)}
      width={width}
      thumbnailAspectRatio={aspectRatio}
      invalidateThumbnailCache={coverDate}
    />
  )
})
