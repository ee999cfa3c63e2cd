import {PublicationCardItem} from './PublicationCardItem'
import type {SliderRowProps} from './slider-item'
import {SliderRow} from './SliderRow'

interface Props extends SliderRowProps {
  /** The covers may change under their address. */
  invalidateThumbnailCache?: boolean
}

/** All covers have the given proportions. */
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
