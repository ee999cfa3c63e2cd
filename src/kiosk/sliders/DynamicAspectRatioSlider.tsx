import {useState} from 'react'
import {Animated, View} from 'react-native'
import {useSelector} from 'react-redux'

import {getPublicationPreviewPath} from '#/core/file-system/app-paths'
import type {WithDownloads} from '#/downloads/download.types'
import {selectNumberOfThumbsDownloaded} from '#/downloads/state/file-selectors'
import {useBiggestAspectRatio} from '#/kiosk/cards/biggest-aspect-ratio'
import {calculatePublicationCardWidth} from '#/kiosk/cards/card-sizing'
import {usePrioritizedCovers} from '#/kiosk/cards/use-prioritized-covers'
import {useTokens} from '#/ui/theme/theme-context'
import {useAnimatedNumber} from '#/ui/use-animated-number'

import {SEE_ALL, type SliderRowProps} from './slider-item'
import {StaticAspectRatioSlider} from './StaticAspectRatioSlider'

const FADE = 500

/**
 * A carousel whose cards all have the aspect ratio of the widest cover. It becomes visible when all covers have been downloaded.
 */
export function DynamicAspectRatioSlider(props: SliderRowProps) {
  const {sliderConfig, sliderVisibleWidth, cardThumbnailAspectRatio, data} = props
  const tokens = useTokens()
  const covers = data.flatMap(item => (item === SEE_ALL ? [] : [item.thumbnailPublicationPageId]))
  // Requests the covers. Cards usually do this themselves, but no card is rendered before the first cover is on the device.
  usePrioritizedCovers(covers)
  const coverCount = useSelector((state: WithDownloads) => selectNumberOfThumbsDownloaded(covers)(state))
  const measured = useBiggestAspectRatio(covers.map(getPublicationPreviewPath), coverCount)
  const aspectRatio = measured && measured > 0 ? measured : cardThumbnailAspectRatio
  const isDrawn = coverCount > 0 && measured !== undefined
  const appearance = useAppearance(isDrawn, coverCount === covers.length)

  if (!isDrawn) {
    const cardWidth = sliderConfig.cardWidth?.(tokens) ?? tokens.SizePublicationCardSlidersCardWidth
    return <View style={{width: 1, height: calculatePublicationCardWidth(cardWidth, sliderVisibleWidth) / aspectRatio}} />
  }
  return (
    <Animated.View style={appearance}>
      <StaticAspectRatioSlider {...props} cardThumbnailAspectRatio={aspectRatio} invalidateThumbnailCache />
    </Animated.View>
  )
}

/**
 * Fades in the row of cards. The row isn't rendered while the covers are being measured again, so the animation restarts
 * afterwards.
 */
function useAppearance(isDrawn: boolean, isComplete: boolean) {
  const [hasAppeared, setHasAppeared] = useState(false)
  if (isDrawn && isComplete && !hasAppeared) setHasAppeared(true)
  return {opacity: useAnimatedNumber(isDrawn && hasAppeared ? 1 : 0, {duration: FADE})}
}
