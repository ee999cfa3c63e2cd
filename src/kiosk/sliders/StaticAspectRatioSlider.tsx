import {PublicationCardItem} from './PublicationCardItem'
import type {SliderRowProps} from './slider-item'
import {SliderRow} from './SliderRow'

/** All covers have the configured proportions. */
export function StaticAspectRatioSlider(props: SliderRowProps) {
  const {sliderConfig, sliderVisibleWidth, cardThumbnailAspectRatio, data, onNavigationPress} = props
  return (
    <SliderRow
      data={data}
      alignItems={sliderConfig.alignItems}
      renderItem={(item, index) => (
        <PublicationCardItem
          item={item}
          index={index}
          sliderConfig={sliderConfig}
          sliderVisibleWidth={sliderVisibleWidth}
          aspectRatio={cardThumbnailAspectRatio}
          onSeeAllCardPressed={onNavigationPress}
        />
      )}
    />
  )
}
