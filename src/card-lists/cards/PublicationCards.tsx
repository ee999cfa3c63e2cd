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
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

import type {CardProps} from './card.types'
import {useMaxCardWidth} from './use-card-width'

const {aspectRatio} = config.publicationCard
const {cpFooterFirstLineDateFormat, cpFooterSecondLineDateFormat} = config.dateFormatting

function useSmallCoverWidth() {
  const {margins, x} = useTheme()
  return getGridPublicationCardWidth(x.components.button.maxWidth, margins.xs, margins.xxs)
}

/** A card with a small cover, like the cards in the archive. */
export function PublicationCard(props: CardProps) {
  const styles = useStyles()
  return <Frame {...props} coverWidth={useSmallCoverWidth()} line={{numberOfLines: 1, style: styles.smallLine}} />
}

/** A card with a large cover, like the card of the newest edition in the kiosk. */
export function MainPublicationCard(props: CardProps) {
  const styles = useStyles()
  const {margins, x} = useTheme()
  const smallest = useSmallCoverWidth()
  const width = useWindowValue(() => getMainPubThumbDimensions(aspectRatio, margins, x.bottomMenuBar.height).width)
  return <Frame {...props} coverWidth={Math.max(smallest, width)} line={{type: 'titleMainCp', style: styles.largeLine}} />
}

type FrameProps = CardProps & {coverWidth: number; line: Omit<StyledTextProps, 'children'>}

function Frame({card, openCard, partOfGrid, coverWidth, line}: FrameProps) {
  const styles = useStyles()
  const {margins} = useTheme()
  const maxWidth = useMaxCardWidth(partOfGrid)
  const {singleLineDate} = useCardListConfig()
  const {date, dateFormat, preview, title} = card
  const patterns = [dateFormat || cpFooterFirstLineDateFormat, ...(singleLineDate ? [] : [cpFooterSecondLineDateFormat])]
  return (
    <Touchable
      activeOpacity={1}
      aria-label={title}
      onPress={openCard}
      style={[styles.frame, {width: coverWidth + 2 * margins.s, maxWidth}]}
    >
      {!!preview?.url && <Picture source={{uri: preview.url}} style={{width: '100%', height: 'auto', aspectRatio}} />}
      {!!date && (
        <View style={styles.footer}>
          {patterns.map((pattern, index) => (
            <DefaultText
              key={index}
              {...line}
              text={getFormattedDateWithCapitalizedFirstLetter(convertStringToDate(date), pattern)}
            />
          ))}
        </View>
      )}
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => ({
  frame: {
    alignSelf: 'center',
    marginTop: margins.xs + margins.s,
    marginHorizontal: margins.s,
    padding: margins.s,
    borderWidth: 1,
    borderColor: tokens.ColorBorderDefault,
    backgroundColor: tokens.ColorBackgroundLayer1,
  },
  footer: {paddingTop: 15, paddingBottom: 10},
  smallLine: {fontSize: fontSizes.xs, lineHeight: lineHeights.xs, color: tokens.ColorTextSubdued},
  largeLine: {color: tokens.ColorTextSubdued},
}))
