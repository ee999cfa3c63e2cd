import {View} from 'react-native'

import type {ExternalCardList} from '#/backend/card-lists/card-list.types'
import {useCardListConfig} from '#/card-lists/card-list-config'
import {isTablet} from '#/core/device/device-info'
import {Picture} from '#/ui/images/Picture'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

/** Limits the system's font scaling. Otherwise long words wouldn't fit into a line. */
const LARGEST_TITLE = 1.3

/** The heading above the cards of a list. */
export function CardListTitle({list}: {list: ExternalCardList}) {
  const {superTitle, title, subTitle, description, headerImage} = list
  const {isFullWidth} = useCardListConfig()
  const {x} = useTheme()
  const styles = useStyles()
  const hasTexts = Boolean(superTitle || title || subTitle || description)
  if (!hasTexts && x.cardlistsScreen.showTitleBorder) return null
  const alignment = {textAlign: isFullWidth ? 'left' : 'center'} as const
  return (
    <View style={styles.margins}>
      <View style={styles.block}>
        <DefaultText text={superTitle} style={[styles.superTitle, alignment]} />
        <DefaultText
          role="heading"
          aria-level={2}
          maxFontSizeMultiplier={LARGEST_TITLE}
          text={title}
          style={[styles.title, alignment]}
        />
        <DefaultText text={subTitle} style={[styles.subTitle, alignment]} />
        <DefaultText text={description} style={[styles.description, alignment]} />
        {!!headerImage?.url && <Picture source={{uri: headerImage.url}} style={styles.image} />}
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, x}) => {
  const {headerHorizontalMargin, headerMaxWidth, titleMargins, headerImage, ...texts} = x.cardlistsScreen
  const textStyle = ({font, ...look}: typeof texts.title, marginBottom: number) => ({fontFamily: font, ...look, marginBottom})
  return {
    margins: {alignItems: 'center', paddingHorizontal: headerHorizontalMargin / 2},
    block: {width: '100%', maxWidth: headerMaxWidth, paddingTop: margins.m},
    superTitle: {...textStyle(texts.superTitle, margins.xxs), color: tokens.ColorTextAccent},
    title: textStyle(texts.title, isTablet() ? margins.s : margins.xs),
    subTitle: textStyle(texts.subTitle, titleMargins),
    description: {
      ...textStyle(texts.description, isTablet() ? margins.m : margins.s),
      color: tokens.ColorCardlistsDescriptionText,
    },
    image: {...headerImage, width: '100%', height: 'auto', marginBottom: 12},
  }
})
