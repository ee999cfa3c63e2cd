import {PublicationCardItem} from './PublicationCardItem'
import type {SliderRowProps} from './slider-item'
import {SliderRow} from './SliderRow'

interface Props extends SliderRowProps {
  /** The covers may change while their paths stay the same. */
  invalidateThumbnailCache?: boolean
}

/** A slider in which all covers have the given aspect ratio. */
export function StaticAspectRatioSlider(props: Props) {
  const {sliderConfig, sliderVisibleWidth, cardThumbnailAspectRatio, data, onNavigationPress, invalidateThumbnailCache} = props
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
          invalidateThumbnailCache={invalidateThumbnailCache}
        />
      )}
    />
  )
}
