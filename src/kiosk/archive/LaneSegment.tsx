import {memo} from 'react'
import {View} from 'react-native'

import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import {PublicationCardList} from '#/kiosk/sliders/PublicationCardList'
import {sliderVisibleWidth} from '#/kiosk/sliders/slider-width'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowFact} from '#/ui/use-window-fact'

import type {ArchiveRow} from './archive-rows'
import {useSegmentPadding} from './use-segment-padding'

/** A slider of the kiosk, as this tab of the archive looks. */
function toSliderConfig({segmentation, ...tab}: ArchiveTabConfig, title: string): Omit<KioskSliderConfig, 'type'> {
  const laneCardWidth = segmentation?.layout === 'lane' ? segmentation.laneCardWidth : undefined
  return {
    ...tab,
    titleConfig: {hideTitle: !title, ...segmentation?.titleConfig},
    cardWidth: laneCardWidth ?? (tokens => tokens.SizePublicationCardWidthPrimitivesM),
  }
}

/** A whole segment in one row that scrolls sideways. */
export const LaneSegment = memo(function LaneSegment({row}: {row: ArchiveRow}) {
  const theme = useTheme()
  const visibleWidth = useWindowFact(() => sliderVisibleWidth(theme))
  const {key, title, tab, publications} = row.segment
  return (
    <View style={useSegmentPadding(row)}>
      <PublicationCardList
        // A lane that is recycled starts at its first card.
        key={key}
        isArchiveList
        sliderConfig={toSliderConfig(tab, title) as KioskSliderConfig}
        sliderVisibleWidth={visibleWidth}
        publications={publications}
        title={title}
        onNavigationPress={doNothing}
      />
    </View>
  )
})

/** Within the archive there is nothing further to open. */
const doNothing = () => {}
