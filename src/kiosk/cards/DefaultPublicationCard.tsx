/*
 * Renders an edition as a pressable card with a cover, two labels and a status icon. The
 * publication's id leads to its download status, which determines the background's opacity, border
 * or shadow, the press handlers and the icon. The card type decides where the labels go and how
 * they are aligned. The whole card is one press target with a combined accessibility label, while
 * `DefaultCardAction` adds its own press action in the label row.
 */
import {View} from 'react-native'

import {EContentPackageStatus} from '#/catalogue/publication-enums'
import {config} from '#/core/config/config'
import {EDownloadStatus} from '#/downloads/download-status'
import {DefaultText} from '#/ui/text/DefaultText'
import {fractionToHex} from '#/ui/theme/alpha'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useTheme} from '#/ui/theme/theme-context'
import type {DesignTokens} from '#/ui/theme/types'

import {capitalizeFirstLetter} from './card-dates'
import {getCardPressProps} from './card-press-props'
import {publicationCardContentPadding} from './card-sizing'
import {DefaultCardAction} from './DefaultCardAction'
import {useDefaultCardLabels} from './default-card-labels'
import {useDownloadStatus, usePublicationId, useShouldDownloadLatestVersion} from './download-status'
import {noPointerEvents, childPointerEventsOnly, PressableCard} from './PressableCard'
import type {PublicationCardProps} from './publication-card.types'
import {Thumb} from './Thumb'
import {useThumbnailSource} from './use-thumbnail-source'

/**
 * Subtracted from the card's padding, so that border and padding together equal
 * `publicationCardContentPadding`, the value that the cover's width is calculated with.
 */
const BORDER_WIDTH = 1

/** Returns the opacity of the card's background, which depends on the download status. */
function getOpacity(tokens: DesignTokens, status: EDownloadStatus) {
  // The fraction is converted to hex digits and appended to the background colour, so that token
  // must be a hex colour without an alpha part.
  if (status === EDownloadStatus.notDownloaded) return tokens.OpacityCardNotdownloaded
  // Any status other than the two tested here gets the opacity of a downloaded edition.
  return status === EDownloadStatus.downloading ? tokens.OpacityCardDownloading : tokens.OpacityCardDownloaded
}

/** A cover with labels above or below it. Downloaded editions have a shadow instead of a border. */
export function DefaultPublicationCardComponent(props: PublicationCardProps) {
  const {cardType, publication, width, thumbnailAspectRatio = config.publicationCard.aspectRatio, selectMode} = props
  const styles = useStyles()
  const {tokens} = useTheme()
  const id = usePublicationId(publication)
  const status = useDownloadStatus(id)
  const {shouldDownloadLatestVersion} = useShouldDownloadLatestVersion(id)
  const source = useThumbnailSource(publication, props.invalidateThumbnailCache)
  const labels = useDefaultCardLabels(publication, cardType)
  // `isDisabled` is taken out because it also dims the card; the rest is spread onto
  // `PressableCard` as handlers.
  const {isDisabled, ...pressHandlers} = getCardPressProps(props, status)
  // Removes the padding on both sides. With a width of 160 and a padding of 5, the cover is 150
  // wide; an aspect ratio of 0.75 then makes its container 150 / 0.75 = 200 high.
  const thumbWidth = width - 2 * publicationCardContentPadding
  // If this is undefined, neither position matches below, and the card shows the cover without
  // labels or action icon.
  const {labelsPosition} = cardType

  // Built once and placed above or below the cover. The texts are hidden from screen readers,
  // because the card's own label already contains them.
  const labelsRow = (
    <View style={[styles.labels, {alignItems: getLabelAlignment(labelsPosition, labels.second)}]}>
      <View aria-hidden style={styles.texts}>
        <DefaultText
          text={labels.first}
          numberOfLines={1}
          style={[styles.label, labels.isFirstBold && styles.bold, {textAlign: cardType.labelsAlignment}]}
        />
        {/* The space keeps the line's height if there is no text. A long date is scaled down, because truncation would hide the year. */}
        <DefaultText
          text={labels.second || ' '}
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.label, {textAlign: cardType.labelsAlignment}]}
        />
      </View>
      <DefaultCardAction {...props} id={id} status={status} isOutdated={shouldDownloadLatestVersion} />
    </View>
  )

  // The accessibility label includes the name, because supplements have the same date as the newspaper. The set drops duplicates,
  // because the first label may be the name as well.
  const nameParts = new Set([capitalizeFirstLetter(publication.publicationName), labels.first, labels.second].filter(Boolean))
  return (
    <PressableCard
      aria-label={[...nameParts].join(' ')}
      testID="PublicationCard"
      disabled={isDisabled}
      isHiddenFromScreenReaders={selectMode}
      {...pressHandlers}
      style={[
        styles.card,
        {maxWidth: width, backgroundColor: tokens.ColorBackgroundLayer1 + fractionToHex(getOpacity(tokens, status))},
        status === EDownloadStatus.notDownloaded ? styles.outlined : styles.raised,
        isDisabled && {opacity: tokens.OpacityCardNotdeletable},
      ]}
    >
      {labelsPosition === 'top' && <View style={styles.top}>{labelsRow}</View>}
      <View style={noPointerEvents}>
        <Thumb
          source={source}
          width={thumbWidth}
          containerHeight={thumbWidth / thumbnailAspectRatio}
          aspectRatio={thumbnailAspectRatio}
          thumbnailObjectFit={cardType.thumbnailObjectFit}
          preview={publication.publishStatus === EContentPackageStatus.PREVIEW}
          isUpdate={shouldDownloadLatestVersion}
          labelsPosition={labelsPosition}
        />
      </View>
      {labelsPosition === 'bottom' && <View style={styles.bottom}>{labelsRow}</View>}
    </PressableCard>
  )
}

/** Aligns the status icon with the label that is farthest from the cover. */
function getLabelAlignment(position: 'top' | 'bottom' | undefined, secondLabel: string) {
  // A missing second label still takes up a line, so the icon is centred on the row instead of
  // following one label.
  if (!secondLabel) return 'center'
  // Below the cover, the farthest label is the second one, at the row's end. Above the cover, it
  // is the first one, at the row's start.
  return position === 'bottom' ? 'flex-end' : 'flex-start'
}

/**
 * `card` has a transparent border, and `outlined` only colours it. The layout therefore doesn't
 * shift when an edition changes from outlined to raised after its download.
 */
const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}, componentSettings) => ({
  card: {padding: publicationCardContentPadding - BORDER_WIDTH, borderWidth: BORDER_WIDTH, borderColor: 'transparent'},
  outlined: {borderColor: tokens.ColorPublicationCardBorder},
  raised: getShadow(componentSettings.shadows.publicationCard),
  top: {...childPointerEventsOnly, marginBottom: margins.xs},
  bottom: {...childPointerEventsOnly, marginTop: margins.xs},
  labels: {...childPointerEventsOnly, flexDirection: 'row', gap: margins.xxs},
  texts: {...noPointerEvents, flex: 1},
  label: {
    fontSize: fontSizes.xs,
    lineHeight: lineHeights.xs,
    fontWeight: weights.normal,
    // Reduced, so that most dates fit beside the icon.
    letterSpacing: -0.25,
    color: tokens.ColorTextSubdued,
  },
  bold: {fontWeight: weights.bold},
}))
