import {View, type ViewProps} from 'react-native'

import type {ListTitleConfig} from '#/core/config/groups/publication-card'
import {isLandscapeDevice} from '#/core/device/window-info'
import {publicationCardSwiperEdgePadding} from '#/kiosk/cards/card-sizing'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

/** The container for the title above a carousel. */
export function SliderTitleRow({paddingTop = 0, ...props}: Omit<ViewProps, 'style'> & {paddingTop?: number}) {
  const {tokens, margins} = useTheme()
  const isLandscape = useWindowValue(isLandscapeDevice)
  const edgePadding = publicationCardSwiperEdgePadding(isLandscape)
  const alignment = tokens.AlignmentPublicationCardListTitle
  return (
    <View
      {...props}
      style={[
        {paddingTop, marginVertical: margins.s + (isLandscape ? 10 : 0)},
        alignment === 'left' && {paddingLeft: edgePadding},
        alignment === 'right' && {paddingRight: edgePadding},
      ]}
    />
  )
}

export function SliderTitleText({text, titleConfig = {}}: {text: string; titleConfig?: ListTitleConfig}) {
  const {tokens, fonts} = useTheme()
  const styles = useStyles()
  const {titleFontFamily, titleFontSize, titleLetterSpacing, titleColor, titleTransform} = titleConfig
  const configuredStyle = {
    fontFamily: titleFontFamily || fonts.sliderTitle,
    fontSize: titleFontSize?.(tokens) ?? tokens.SizeKioskSlidersTitleFontSize,
    letterSpacing: titleLetterSpacing?.(tokens) ?? tokens.SizeKioskSlidersTitleLetterSpacing,
    color: titleColor?.(tokens) ?? tokens.ColorTextHeading,
    textTransform: titleTransform ?? 'none',
  } as const
  return <DefaultText role="heading" aria-level={2} text={text} style={[styles.title, configuredStyle]} />
}

const useStyles = makeStyles(({tokens}, componentSettings) => ({
  title: {...componentSettings.components.contentPackageList.title, textAlign: tokens.AlignmentPublicationCardListTitle},
}))
