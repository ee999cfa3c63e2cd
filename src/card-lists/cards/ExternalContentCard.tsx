/*
 * Shows a card as a bordered row with an optional image on the left and date, title and subtitle
 * on the right. The whole row is one touch target that calls `openCard`.
 */
import {View} from 'react-native'

import {config} from '#/core/config/config'
import {convertStringToDate, formatDateWithLocale} from '#/i18n/dates'
import {Touchable} from '#/ui/buttons/Touchable'
import {Picture} from '#/ui/images/Picture'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import type {CardProps} from './card.types'
import {useMaxCardWidth} from './use-card-width'

const {cpFooterFirstLineDateFormat: defaultDateFormat} = config.dateFormatting

/** An image with a few lines of text beside it. */
export function ExternalContentCard({card, openCard, partOfGrid}: CardProps) {
  const {title, subTitle, date, dateFormat, preview} = card
  const styles = useStyles()
  // Inside a grid this is `undefined` and sets no limit. Elsewhere it keeps the card from growing
  // to the full width in landscape.
  const maxWidth = useMaxCardWidth(partOfGrid)
  // Without a date, nothing is converted or formatted. The card's own format comes first, and `||`
  // lets an empty one fall back to the configured format.
  const formattedDate = date && formatDateWithLocale(convertStringToDate(date), dateFormat || defaultDateFormat)
  return (
    <Touchable activeOpacity={1} onPress={openCard} style={[styles.card, {maxWidth}]}>
      {preview && (
        <View style={styles.preview}>{!!preview.url && <Picture source={{uri: preview.url}} style={styles.image} />}</View>
      )}
      <View style={styles.texts}>
        <DefaultText type="titleMainCp" text={formattedDate} style={[styles.smallText, styles.date]} />
        <DefaultText type="titleMainCp" text={title} style={styles.title} />
        <DefaultText type="titleMainCp" text={subTitle} style={[styles.smallText, styles.subTitle]} />
      </View>
    </Touchable>
  )
}

/**
 * Used for both the box and the image. A card whose `preview` has no URL therefore keeps an empty
 * 80 by 80 box, while a card without `preview` gives the space to the texts.
 */
const PREVIEW_SIZE = {width: 80, height: 80}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => ({
  card: {
    width: '100%',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: margins.s,
    marginTop: margins.xs,
    padding: margins.s,
    borderWidth: 1,
    borderColor: tokens.ColorBorderDefault,
    backgroundColor: tokens.ColorBackgroundLayer1,
  },
  preview: PREVIEW_SIZE,
  image: PREVIEW_SIZE,
  texts: {flex: 1},
  smallText: {fontSize: fontSizes.xs, lineHeight: lineHeights.s, color: tokens.ColorTextSubdued},
  date: {marginBottom: margins.xxs},
  title: {fontSize: fontSizes.s, lineHeight: lineHeights.m, fontWeight: 'bold', color: tokens.ColorTextAccent},
  subTitle: {marginTop: margins.xxs},
}))
