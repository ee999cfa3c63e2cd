/*
 * Shows publications as a cover with the date below it, in a small and a large variant. Both
 * variants work out their cover width and date style and leave the rest to `CoverCard`, so a
 * change there affects both. The date patterns come from the card, the app's configuration and the
 * settings of the current card-list screen.
 */
import {View} from 'react-native'

import {useCardListConfig} from '#/card-lists/card-list-config'
import {config} from '#/core/config/config'
import {convertStringToDate} from '#/i18n/dates'
import {getFormattedDateWithCapitalizedFirstLetter} from '#/kiosk/cards/card-dates'
import {getGridPublicationCardWidth} from '#/kiosk/cards/card-sizing'
import {getMainPubThumbDimensions} from '#/kiosk/main-publication-size'
import {Touchable} from '#/ui/buttons/Touchable'
import {Picture} from '#/ui/images/Picture'
import {DefaultText} from '#/ui/text/DefaultText'
import type {StyledTextProps} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

import type {CardProps} from './card.types'
import {useMaxCardWidth} from './use-card-width'

const {aspectRatio} = config.publicationCard
const {cpFooterFirstLineDateFormat: firstLineFormat, cpFooterSecondLineDateFormat: secondLineFormat} = config.dateFormatting

/**
 * Also used by the large card, as the lower limit of its cover width.
 */
function useSmallCoverWidth() {
  const {margins} = useTheme()
  const componentSettings = useComponentSettings()
  return getGridPublicationCardWidth(componentSettings.components.button.maxWidth, margins.xs, margins.xxs)
}

/** A card with a small cover, like the cards in the archive. */
export function PublicationCard(props: CardProps) {
  const styles = useStyles()
  return <CoverCard {...props} coverWidth={useSmallCoverWidth()} dateProps={{numberOfLines: 1, style: styles.smallDate}} />
}

/** A card with a large cover, like the card of the newest edition in the kiosk. */
export function MainPublicationCard(props: CardProps) {
  const styles = useStyles()
  const {margins} = useTheme()
  const componentSettings = useComponentSettings()
  const minWidth = useSmallCoverWidth()
  const mainCoverWidth = useWindowValue(
    () => getMainPubThumbDimensions(aspectRatio, margins, componentSettings.bottomMenuBar.height).width,
  )
  // The large cover is never narrower than the small one: with a small width of 150 and a
  // calculated main width of 120, 150 is used.
  return (
    <CoverCard
      {...props}
      coverWidth={Math.max(minWidth, mainCoverWidth)}
      dateProps={{type: 'titleMainCp', style: styles.largeDate}}
    />
  )
}

type CoverCardProps = CardProps & {coverWidth: number; dateProps: Omit<StyledTextProps, 'children'>}

function CoverCard({card, openCard, partOfGrid, coverWidth, dateProps}: CoverCardProps) {
  const styles = useStyles()
  const {margins} = useTheme()
  const maxWidth = useMaxCardWidth(partOfGrid)
  // These settings come from the context of the screen. Without a provider they have no
  // `singleLineDate`, and the date takes two lines.
  const {singleLineDate} = useCardListConfig()
  const {date, dateFormat, preview, title} = card
  const firstPattern = dateFormat || firstLineFormat
  // The card's `dateFormat` replaces just the first line. The second line, if shown, has the
  // configured format.
  const datePatterns = singleLineDate ? [firstPattern] : [firstPattern, secondLineFormat]
  // The style has `margins.s` as padding on both sides, so the width adds it twice: a cover of 150
  // with a margin of 10 gives 170. If the padding changes, this sum must change too. The title
  // isn't visible on the card and serves as its accessibility label.
  return (
    <Touchable
      activeOpacity={1}
      aria-label={title}
      onPress={openCard}
      style={[styles.card, {width: coverWidth + 2 * margins.s, maxWidth}]}
    >
      {!!preview?.url && <Picture source={{uri: preview.url}} style={{width: '100%', height: 'auto', aspectRatio}} />}
      {!!date && (
        <View style={styles.footer}>
          {datePatterns.map((datePattern, index) => (
            <DefaultText
              key={index}
              {...dateProps}
              text={getFormattedDateWithCapitalizedFirstLetter(convertStringToDate(date), datePattern)}
            />
          ))}
        </View>
      )}
    </Touchable>
  )
}

/**
 * The padding of `card` is part of the width calculation in `CoverCard`.
 */
const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => ({
  card: {
    alignSelf: 'center',
    marginTop: margins.xs + margins.s,
    marginHorizontal: margins.s,
    padding: margins.s,
    borderWidth: 1,
    borderColor: tokens.ColorBorderDefault,
    backgroundColor: tokens.ColorBackgroundLayer1,
  },
  footer: {paddingTop: 15, paddingBottom: 10},
  smallDate: {fontSize: fontSizes.xs, lineHeight: lineHeights.xs, color: tokens.ColorTextSubdued},
  largeDate: {color: tokens.ColorTextSubdued},
}))
