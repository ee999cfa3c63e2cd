import {useCardSelection} from '#/kiosk/archive/use-card-selection'

import {PublicationCardItem} from './PublicationCardItem'
import {SEE_ALL, type SliderItem, type SliderRowProps} from './slider-item'
import {SliderRow} from './SliderRow'

/** A carousel in the archive. It may contain many editions, and the user can select them for deletion. */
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

function SelectableCard({item, index, ...rowProps}: SliderRowProps & {item: SliderItem; index: number}) {
  return (
    <PublicationCardItem
      {...useCardSelection(item === SEE_ALL ? undefined : item)}
      item={item}
      index={index}
      sliderConfig={rowProps.sliderConfig}
      sliderVisibleWidth={rowProps.sliderVisibleWidth}
      aspectRatio={rowProps.cardThumbnailAspectRatio}
      onSeeAllCardPressed={rowProps.onNavigationPress}
      isSpotlightAllowed={false}
    />
  )
}
