import {useCardSelection} from '#/kiosk/archive/use-card-selection'

import {PublicationCardItem} from './PublicationCardItem'
import {SEE_ALL, type SliderItem, type SliderRowProps} from './slider-item'
import {SliderRow} from './SliderRow'

/** A slider in the archive. Its list may be long, and its editions can be selected for deletion. */
export function ArchiveSlider(props: SliderRowProps) {
  return (
    <SliderRow
      data={props.data}
      alignItems={props.sliderConfig.alignItems}
      initialNumToRender={8}
      maxToRenderPerBatch={4}
      windowSize={3}
      renderItem={(item, index) => <SelectableCard {...props} item={item} index={index} />}
    />
  )
}

function SelectableCard({item, index, ...row}: SliderRowProps & {item: SliderItem; index: number}) {
  return (
    <PublicationCardItem
      {...useCardSelection(item === SEE_ALL ? undefined : item)}
      item={item}
      index={index}
      sliderConfig={row.sliderConfig}
      sliderVisibleWidth={row.sliderVisibleWidth}
      aspectRatio={row.cardThumbnailAspectRatio}
      onSeeAllCardPressed={row.onNavigationPress}
      isSpotlightAllowed={false}
    />
  )
}
