/*
 * Shows a large image with supertitle, title and date inside a `ListCard`, which handles presses
 * and separator lines. Phones stack the image above the texts; tablets put the texts on the left
 * and a smaller image on the right.
 */
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {convertStringToDate, formatDateWithLocale} from '#/i18n/dates'
import {Picture} from '#/ui/images/Picture'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import type {CardProps} from './card.types'
import {ListCard} from './ListCard'

/**
 * Fixed for this design: the `dateFormat` of the card isn't used.
 */
const DATE_FORMAT = 'd LLLL yyyy • h:mm a'

/** A full-width card with a large image, for cards of the type "zkmContentCard". */
export function ZKMLargeThumbnailCard({card: {superTitle, title, date, preview}, ...listCardProps}: CardProps) {
  const styles = useStyles()
  const formattedDate = date && formatDateWithLocale(convertStringToDate(date), DATE_FORMAT)
  // Created once and placed before the texts on phones or after them on tablets. Without a URL it
  // is `false`, which React renders as nothing.
  const image = !!preview?.url && <Picture source={{uri: preview.url}} style={styles.image} />
  return (
    <ListCard {...listCardProps}>
      <View style={styles.content}>
        {!isTablet() && image}
        <View style={styles.texts}>
          <DefaultText text={superTitle} style={styles.superTitle} />
          <DefaultText text={title} style={styles.title} />
          <DefaultText text={formattedDate} style={styles.date} />
        </View>
        {isTablet() && image}
      </View>
    </ListCard>
  )
}

/**
 * Font families and the horizontal padding come from the component settings, and the colours from
 * the theme's tokens.
 */
const useStyles = makeStyles(({tokens}, componentSettings) => {
  const {superTitleBold, titleBold, date} = componentSettings.fonts.cardList.card
  const smallFontSize = isTablet() ? 14 : 12
  // On a phone the image fills the content width, so at 320 wide it is 200 high (320 / 1.6).
  // `flex` is set for the texts just on tablets, where the content is a row and they should take
  // the width left by the image. In the phone's column it would act on the height instead.
  return {
    content: {
      width: isTablet() ? 600 : '100%',
      maxWidth: '100%',
      flexDirection: isTablet() ? 'row' : 'column',
      gap: isTablet() ? 10 : 0,
      paddingTop: 8,
      paddingBottom: 16,
      paddingHorizontal: componentSettings.cardlistsScreen.cardHorizontalPadding,
    },
    image: {width: isTablet() ? 172 : '100%', height: 'auto', aspectRatio: 1.6, borderRadius: 8, marginBottom: 8},
    texts: {flex: isTablet() ? 1 : undefined, paddingTop: 8},
    superTitle: {
      marginBottom: 4,
      fontFamily: superTitleBold,
      fontSize: smallFontSize,
      lineHeight: smallFontSize,
      letterSpacing: 1.5,
      textTransform: 'uppercase',
      color: tokens.ColorTextAlert,
    },
    title: {
      fontFamily: titleBold,
      fontSize: isTablet() ? 27 : 24,
      lineHeight: isTablet() ? 35 : 31,
      color: tokens.ColorTextPrimary,
    },
    date: {
      marginTop: 8,
      fontFamily: date,
      fontSize: isTablet() ? 12 : 10,
      letterSpacing: 1,
      textTransform: 'uppercase',
      color: tokens.ColorTextSubdued,
    },
  }
})
