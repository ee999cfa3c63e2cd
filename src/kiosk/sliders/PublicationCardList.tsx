import {memo} from 'react'
import {View} from 'react-native'

import {config} from '#/core/config/config'
import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import type {ShownPublication} from '#/kiosk/cards/publication-card.types'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {ArchiveSlider} from './ArchiveSlider'
import {DynamicAspectRatioSlider} from './DynamicAspectRatioSlider'
import {SEE_ALL, type SliderItem} from './slider-item'
import {SliderSeparator} from './SliderSeparator'
import {SliderTitleRow, SliderTitleText} from './SliderTitle'
import {StaticAspectRatioSlider} from './StaticAspectRatioSlider'

interface Props {
  sliderConfig: KioskSliderConfig
  /** The width in which cards are visible. In landscape, it excludes the large card. */
  sliderVisibleWidth: number
  publications: ShownPublication[]
  title: string
  subtitle?: string
  /** Called when the subtitle or the "see all" card is pressed. */
  onNavigationPress?: () => void
  showSeeAll?: boolean
  isArchiveList?: boolean
}

const doNothing = () => {}

const getRowComponent = (isArchiveList: boolean) => {
  if (isArchiveList) return ArchiveSlider
  return config.kiosk.smartSliders ? DynamicAspectRatioSlider : StaticAspectRatioSlider
}

/** A carousel: a title above a row of cards. Renders nothing if there are no editions. */
export const PublicationCardList = memo(function PublicationCardList({
  sliderConfig,
  sliderVisibleWidth,
  publications,
  title,
  subtitle,
  onNavigationPress = doNothing,
  showSeeAll = false,
  isArchiveList = false,
}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  if (!publications.length) return null

  const data: SliderItem[] = showSeeAll ? [...publications, SEE_ALL] : publications
  const {titleConfig, customStyle, hasBottomSeparator} = sliderConfig
  const backgroundColor = customStyle?.backgroundColor?.(tokens)
  const paddingBottom = customStyle?.paddingBottom?.(tokens) ?? tokens.SizePublicationCardSlidersPaddingBottom
  const Row = getRowComponent(isArchiveList)

  return (
    <View style={{backgroundColor, paddingBottom}}>
      {!titleConfig?.hideTitle && (
        <SliderTitleRow paddingTop={isArchiveList ? 0 : titleConfig?.titlePaddingTop?.(tokens)}>
          <SliderTitleText text={title} titleConfig={titleConfig} />
          <DefaultText
            text={subtitle}
            onPress={onNavigationPress}
            style={[styles.subtitle, {color: titleConfig?.subtitleColor?.(tokens) ?? tokens.ColorTextAccent}]}
          />
        </SliderTitleRow>
      )}
      <Row
        sliderConfig={sliderConfig}
        sliderVisibleWidth={sliderVisibleWidth}
        cardThumbnailAspectRatio={sliderConfig.cardThumbnailAspectRatio ?? config.publicationCard.aspectRatio}
        data={data}
        onNavigationPress={onNavigationPress}
      />
      {hasBottomSeparator && <SliderSeparator backgroundColor={backgroundColor} />}
    </View>
  )
})

const useStyles = makeStyles(({fontSizes, lineHeights}) => ({
  subtitle: {fontSize: fontSizes.xs, lineHeight: lineHeights.xs},
}))
