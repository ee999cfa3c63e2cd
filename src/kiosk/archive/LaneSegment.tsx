import {memo} from 'react'
import {View} from 'react-native'

import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import {PublicationCardList} from '#/kiosk/sliders/PublicationCardList'
import {sliderVisibleWidth} from '#/kiosk/sliders/slider-width'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

import type {ArchiveRow} from './archive-rows'
import {useSegmentPadding} from './use-segment-padding'

/**
 * Converts the configuration of an archive tab to the configuration of a carousel in the kiosk. The archive displays segments
 * with the layout "lane" as such carousels.
 */
function toSliderConfig({segmentation, ...tab}: ArchiveTabConfig, hasTitle: boolean): Omit<KioskSliderConfig, 'type'> {
  const laneCardWidth = segmentation?.layout === 'lane' ? segmentation.laneCardWidth : undefined
  return {
    ...tab,
    titleConfig: {hideTitle: !hasTitle, ...segmentation?.titleConfig},
    cardWidth: laneCardWidth ?? (tokens => tokens.SizePublicationCardWidthPrimitivesM),
  }
}

/** A segment whose cards are in a single row that scrolls horizontally. */
export const LaneSegment = memo(function LaneSegment({row}: {row: ArchiveRow}) {
  const theme = useTheme()
  const visibleWidth = useWindowValue(() => sliderVisibleWidth(theme))
  const {key, title, tab, publications} = row.segment
  return (
    <View style={useSegmentPadding(row)}>
      <PublicationCardList
        // A new key resets the scroll position when the list recycles the view for another segment.
        key={key}
        isArchiveList
        sliderConfig={toSliderConfig(tab, /* hasTitle */ Boolean(title)) as KioskSliderConfig}
        sliderVisibleWidth={visibleWidth}
        publications={publications}
        title={title}
      />
    </View>
  )
})
