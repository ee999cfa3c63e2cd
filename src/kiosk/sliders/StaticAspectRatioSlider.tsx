import {PublicationCardItem} from './PublicationCardItem'
import type {SliderRowProps} from './slider-item'
import {SliderRow} from './SliderRow'

interface Props extends SliderRowProps {
  /** If true, a cover is reloaded when the edition's date changes, because the new cover may have the same path. */
  shouldReloadOnNewDate?: boolean
}

/** A carousel in which all covers have the configured aspect ratio. */
export function StaticAspectRatioSlider(props: Props) {
  const {sliderConfig, sliderVisibleWidth, cardThumbnailAspectRatio, data, onNavigationPress, shouldReloadOnNewDate} = props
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
          shouldReloadOnNewDate={shouldReloadOnNewDate}
        />
      )}
    />
  )
}
