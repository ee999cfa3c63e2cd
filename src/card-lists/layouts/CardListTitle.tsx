import {View} from 'react-native'

import type {ExternalCardList} from '#/backend/card-lists/card-list.types'
import {useCardListConfig} from '#/card-lists/card-list-config'
import {isTablet} from '#/core/device/device-info'
import {Picture} from '#/ui/images/Picture'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useComponentSettings} from '#/ui/theme/theme-context'

/** Limits the system's font scaling. Otherwise long words wouldn't fit into a line. */
const MAX_TITLE_FONT_SCALE = 1.3

/** The heading above the cards of a list. */
export function CardListTitle({list}: {list: ExternalCardList}) {
  const {superTitle, title, subTitle, description, headerImage} = list
  const {isFullWidth} = useCardListConfig()
  const {showTitleBorder: hasLineBelow} = useComponentSettings().cardlistsScreen
  const styles = useStyles()
  const hasTexts = Boolean(superTitle || title || subTitle || description)
  // If a line separates the heading from the cards, a header image without texts isn't displayed.
  if (!hasTexts && hasLineBelow) return null
  const alignment = {textAlign: isFullWidth ? 'left' : 'center'} as const
  return (
    <View style={styles.container}>
      <View style={styles.content}>
        <DefaultText text={superTitle} style={[styles.superTitle, alignment]} />
        <DefaultText
          role="heading"
          aria-level={2}
          maxFontSizeMultiplier={MAX_TITLE_FONT_SCALE}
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

const useStyles = makeStyles(({tokens, margins}, componentSettings) => {
  // Despite its name, `titleMargins` is the space below the subtitle.
  const {titleMargins: subTitleMargin, ...header} = componentSettings.cardlistsScreen
  const {headerHorizontalMargin: sumOfSideMargins, headerMaxWidth, headerImage, ...texts} = header
  const createTextStyle = ({font, ...otherStyles}: typeof texts.title, marginBottom: number) => ({
    fontFamily: font,
    ...otherStyles,
    marginBottom,
  })
  return {
    container: {alignItems: 'center', paddingHorizontal: sumOfSideMargins / 2},
    content: {width: '100%', maxWidth: headerMaxWidth, paddingTop: margins.m},
    superTitle: {...createTextStyle(texts.superTitle, margins.xxs), color: tokens.ColorTextAccent},
    title: createTextStyle(texts.title, isTablet() ? margins.s : margins.xs),
    subTitle: createTextStyle(texts.subTitle, subTitleMargin),
    description: {
      ...createTextStyle(texts.description, isTablet() ? margins.m : margins.s),
      color: tokens.ColorCardlistsDescriptionText,
    },
    image: {...headerImage, width: '100%', height: 'auto', marginBottom: 12},
  }
})
