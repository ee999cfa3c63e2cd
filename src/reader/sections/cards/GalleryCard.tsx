import {memo} from 'react'
import {StyleSheet, View} from 'react-native'

import {EBorder} from '#/reader/sections/cards/card-borders'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useTheme} from '#/ui/theme/theme-context'

import {BaseCard} from './BaseCard'
import type {PageCardProps} from './card.types'
import {StoredImage} from './StoredImage'

type Props = PageCardProps & {title?: string; superTitle?: string; imgSource?: {uri: string}; isLight: boolean}

/** An image with its title on top. */
export const GalleryCard = memo(function GalleryCard({title, superTitle, imgSource, isLight, ...card}: Props) {
  const styles = useStyles()
  const {margins} = useTheme()
  // `BaseCard` draws a thinner border around the selected card. The labels are positioned inside the border.
  const borderWidth = card.isSelected ? 2 : 4
  const labelPosition = {bottom: margins.s - borderWidth, left: margins.xs - borderWidth, maxWidth: card.width - 2 * margins.xs}
  const labelStyle = isLight ? styles.light : styles.dark
  return (
    <BaseCard {...card} borderType={isLight ? EBorder.GALLERYLIGHT : EBorder.GALLERYDARK}>
      <View style={styles.picture}>
        {imgSource && <StoredImage uri={imgSource.uri} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      </View>
      <View style={[styles.labels, labelPosition]}>
        {!!superTitle && (
          <StyledText type="reader" numberOfLines={1} style={[styles.superTitle, labelStyle, isLight && styles.lightSuperTitle]}>
            {superTitle}
          </StyledText>
        )}
        {!!title && (
          <StyledText type="reader" numberOfLines={4} style={[styles.title, labelStyle]}>
            {title}
          </StyledText>
        )}
      </View>
    </BaseCard>
  )
})

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}, componentSettings) => {
  const label = {alignSelf: 'flex-start' as const, padding: margins.xxs, marginTop: margins.xs, fontWeight: weights.bold}
  return {
    picture: {flex: 1, backgroundColor: tokens.ColorBackgroundLayer1},
    labels: {position: 'absolute'},
    superTitle: {
      ...label,
      height: 20,
      fontSize: fontSizes.s,
      lineHeight: lineHeights.s,
      textTransform: 'uppercase',
      paddingVertical: (20 - lineHeights.s) / 2,
    },
    title: {
      ...label,
      minHeight: 32,
      fontSize: fontSizes.xxl,
      lineHeight: lineHeights.xxl,
      ...getShadow(componentSettings.shadows.large),
    },
    light: {backgroundColor: tokens.ColorBackgroundLayer1, color: tokens.ColorTextAccent},
    lightSuperTitle: {color: tokens.ColorTextPrimary},
    dark: {backgroundColor: tokens.ColorCardTitleBackgroundcolorBold, color: tokens.ColorTextLight},
  }
})
