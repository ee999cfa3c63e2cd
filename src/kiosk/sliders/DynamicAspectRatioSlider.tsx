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

const FADE_MILLIS = 500

/**
 * A carousel whose cards all have the aspect ratio of the widest cover. It becomes visible when all covers have been downloaded.
 */
export function DynamicAspectRatioSlider(props: SliderRowProps) {
  const {sliderConfig, sliderVisibleWidth, cardThumbnailAspectRatio, data} = props
  const tokens = useTokens()
  const coverIds = data.flatMap(item => (item === SEE_ALL ? [] : [item.thumbnailPublicationPageId]))
  // Requests the covers. Cards usually do this themselves, but no card is rendered before the first cover is on the device.
  usePrioritizedCovers(coverIds)
  const coverCount = useSelector((state: WithDownloads) => selectNumberOfThumbsDownloaded(coverIds)(state))
  const widestAspectRatio = useBiggestAspectRatio(coverIds.map(getPublicationPreviewPath), coverCount)
  // The ratio is undefined while the covers are being measured, and -1 if none can be read.
  const aspectRatio = widestAspectRatio && widestAspectRatio > 0 ? widestAspectRatio : cardThumbnailAspectRatio
  const isMeasured = coverCount > 0 && widestAspectRatio !== undefined
  const areAllCoversStored = coverCount === coverIds.length
  const fadeStyle = useFadeIn({isMeasured, isComplete: areAllCoversStored})

  if (!isMeasured) {
    const configuredWidth = sliderConfig.cardWidth?.(tokens) ?? tokens.SizePublicationCardSlidersCardWidth
    const coverHeight = calculatePublicationCardWidth(configuredWidth, sliderVisibleWidth) / aspectRatio
    // An empty placeholder that is as high as the covers.
    return <View style={{width: 1, height: coverHeight}} />
  }
  return (
    <Animated.View style={fadeStyle}>
      <StaticAspectRatioSlider {...props} cardThumbnailAspectRatio={aspectRatio} shouldReloadOnNewDate />
    </Animated.View>
  )
}

/**
 * Fades in the row of cards when all covers have been downloaded and measured. Later, it only disappears while covers are being
 * measured again, and then fades in again.
 */
function useFadeIn({isMeasured, isComplete}: {isMeasured: boolean; isComplete: boolean}) {
  const [wasComplete, setWasComplete] = useState(false)
  if (isMeasured && isComplete && !wasComplete) setWasComplete(true)
  const isVisible = isMeasured && wasComplete
  return {opacity: useAnimatedNumber(isVisible ? 1 : 0, {duration: FADE_MILLIS})}
}
