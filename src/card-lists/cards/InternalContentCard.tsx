/*
 * Shows a card as a row with a bundled image on the left and the title with a link icon on the
 * right. Size, border and colours come from the theme, but the card's data can override the
 * background.
 */
import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {Touchable} from '#/ui/buttons/Touchable'
import {ExternalLinkIcon as LinkIcon} from '#/ui/icons/icons'
import {PackagedImage} from '#/ui/PackagedImage'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import type {CardProps} from './card.types'
import {useMaxCardWidth} from './use-card-width'

/** A card that opens another screen of the app. Its image is bundled with the app. */
export function InternalContentCard({card, openCard, partOfGrid}: CardProps) {
  // Here `preview.url` is a path within the bundled `custom` folder, not a web address: 'a/b.png'
  // is loaded from 'asset:/custom/a/b.png'.
  const {title, preview, backgroundColor} = card
  const styles = useStyles()
  const {ColorIconFillLight} = useTokens()
  const maxWidth = useMaxCardWidth(partOfGrid)
  // Later styles win, so the card's `backgroundColor` has to come after `styles.card`. If it is
  // missing or empty, the theme's colour stays.
  return (
    <Touchable
      activeOpacity={1}
      onPress={openCard}
      style={[styles.card, {maxWidth}, backgroundColor ? {backgroundColor} : undefined]}
    >
      {!!preview?.url && (
        <View style={styles.imageContainer}>
          <PackagedImage path={`asset:/custom/${preview.url}`} resizeMode="contain" style={styles.image} />
        </View>
      )}
      <View style={styles.titleRow}>
        <DefaultText type="titleMainCp" text={title} style={styles.title} />
        <LinkIcon color={ColorIconFillLight} />
      </View>
    </Touchable>
  )
}

/**
 * The image takes its height from its width: at 208 wide it is 80 high (208 / 2.6). The 60% and
 * 40% widths fill the row together, so changing one means changing the other.
 */
const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}) => ({
  card: {
    width: '100%',
    minHeight: 80,
    alignSelf: 'center',
    flexDirection: 'row',
    paddingTop: margins.s,
    paddingRight: margins.xxs,
    borderWidth: 1,
    borderColor: tokens.ColorBorderDefault,
    backgroundColor: tokens.ColorBackgroundLayer1,
  },
  imageContainer: {width: '60%', minHeight: 68},
  image: {width: '100%', height: 'auto', aspectRatio: 2.6},
  titleRow: {width: '40%', flexDirection: 'row', alignItems: 'center'},
  title: {
    flex: 1,
    marginLeft: margins.s,
    fontSize: isTablet() ? fontSizes.xl : fontSizes.m,
    lineHeight: lineHeights.l,
    fontWeight: weights.normal,
    color: tokens.ColorCardTitleTextDefault,
  },
}))
