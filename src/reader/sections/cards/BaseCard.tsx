import {memo, type ReactNode} from 'react'
import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {EBorder} from '#/reader/sections/cards/card-borders'
import {getCurrentItemProps} from '#/ui/buttons/current'
import {Touchable} from '#/ui/buttons/Touchable'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'

import type {PageCardProps} from './card.types'

/** The frame of a page card, with the page number below. */
export const BaseCard = memo(function BaseCard({children, ...card}: PageCardProps & {children: ReactNode}) {
  const {width, height, isSelected, pageNb, totalNbPages, subject, onCardPressed, borderType = EBorder.NONE} = card
  const styles = useStyles()
  const borders = {
    [EBorder.SELECTED]: styles.selected,
    [EBorder.GALLERYDARK]: styles.galleryDark,
    [EBorder.GALLERYLIGHT]: styles.galleryLight,
    [EBorder.NONE]: styles.onlyShadow,
  }
  const position = t('sections.pagePosition', {current: pageNb, total: totalNbPages})
  return (
    <Touchable
      aria-label={subject ? `${position}. ${subject}` : position}
      {...getCurrentItemProps(isSelected)}
      activeOpacity={1}
      onPress={() => onCardPressed(pageNb - 1)}
      style={styles.card}
    >
      <View style={[styles.box, {width, height}]}>
        <View style={[styles.fill, borders[isSelected ? EBorder.SELECTED : borderType]]}>{children}</View>
      </View>
      <DefaultText text={position} style={styles.position} />
    </Touchable>
  )
})

const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  card: {alignSelf: 'flex-start'},
  box: {margin: 1, marginRight: 2},
  fill: {width: '100%', height: '100%'},
  selected: {borderWidth: 2, borderColor: tokens.ColorCardBorderActive, overflow: 'hidden'},
  galleryDark: {borderWidth: 4, borderColor: tokens.ColorBorderAccent, ...getShadow(componentSettings.shadows.previewCard)},
  galleryLight: {borderWidth: 4, borderColor: tokens.ColorBorderLight, ...getShadow(componentSettings.shadows.previewCard)},
  onlyShadow: {
    borderTopWidth: 1,
    borderTopColor: tokens.ColorBackgroundTransparent,
    ...getShadow(componentSettings.shadows.previewCard),
  },
  // The page number may be wider than a small card, so that it stays on one line.
  position: {marginTop: margins.m, marginHorizontal: -margins.xs, textAlign: 'center', color: tokens.ColorTextSubdued},
}))
