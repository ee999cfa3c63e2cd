import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import type {ShownPublication} from '#/kiosk/cards/publication-card.types'

export const SEE_ALL = 'SEE_ALL'

/** An edition, or `SEE_ALL` for the last card, which opens the archive. */
export type SliderItem = ShownPublication | typeof SEE_ALL

export interface SliderRowProps {
  sliderConfig: KioskSliderConfig
  sliderVisibleWidth: number
  /** Aspect ratio (width / height) of the covers. */
  cardThumbnailAspectRatio: number
  data: SliderItem[]
  onNavigationPress: () => void
}

export const getItemKey = (item: SliderItem, index: number) =>
  item === SEE_ALL ? 'seeAllCard' : `${item.contentPackageId}-${item.publicationId}-${index}`
