/*
 * Shows three lines of text with a small square image on the right, inside a `ListCard` that
 * handles presses and separator lines. The arrangement is the same on phones and tablets; just
 * sizes differ.
 */
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {Picture} from '#/ui/images/Picture'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import type {CardProps} from './card.types'
import {ListCard} from './ListCard'

/** A full-width card with a small image, for cards of the type "zkmContentSeriesCard". */
export function ZKMSmallThumbnailCard({card: {superTitle, title, subTitle, preview}, ...listCardProps}: CardProps) {
  const styles = useStyles()
  // Without an image URL no box is reserved, and the texts take the whole width.
  return (
    <ListCard {...listCardProps}>
      <View style={styles.content}>
        <View style={styles.texts}>
          <DefaultText text={superTitle} style={styles.superTitle} />
          <DefaultText text={title} style={styles.title} />
          <DefaultText text={subTitle} style={styles.subTitle} />
        </View>
        {!!preview?.url && <Picture source={{uri: preview.url}} style={styles.image} />}
      </View>
    </ListCard>
  )
}

const useStyles = makeStyles(({tokens}, componentSettings) => {
  const {superTitleBold, title, subTitle} = componentSettings.fonts.cardList.card
  // Shared by supertitle and title, which differ in font family, line height and colour instead.
  const fontSize = isTablet() ? 21 : 19
  // The content stops growing at `maxWidth`, while the background and lines of `ListCard` span the
  // screen. On a tablet 800 wide, the content is 600 wide and centred, with 100 free on each side.
  return {
    content: {
      width: '100%',
      maxWidth: isTablet() ? 600 : 502,
      flexDirection: 'row',
      gap: 10,
      paddingVertical: 16,
      paddingHorizontal: componentSettings.cardlistsScreen.cardHorizontalPadding,
    },
    texts: {flex: 1},
    superTitle: {
      fontFamily: superTitleBold,
      fontSize,
      lineHeight: isTablet() ? 25 : 23,
      letterSpacing: 1,
      textTransform: 'capitalize',
      color: tokens.ColorTextPrimary,
    },
    title: {marginTop: 4, fontFamily: title, fontSize, lineHeight: isTablet() ? 27 : 25, color: tokens.ColorTextSubdued},
    subTitle: {
      marginTop: 6,
      fontFamily: subTitle,
      fontSize: 15,
      lineHeight: 18,
      letterSpacing: 0.15,
      color: tokens.ColorTextPrimary,
    },
    image: {width: 80, height: 80, borderRadius: 8},
  }
})
