import {View} from 'react-native'

import {EContentPackageStatus} from '#/catalogue/publication-enums'
import {config} from '#/core/config/config'
import {getVerticalGradient} from '#/ui/theme/gradient'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {describeEdition} from './card-dates'
import {getCardPressProps} from './card-press-props'
import {useDownloadStatus, usePublicationId} from './download-status'
import {noPointerEvents, childPointerEventsOnly, PressableCard} from './PressableCard'
import type {PublicationCardProps} from './publication-card.types'
import {Thumb} from './Thumb'
import {getThumbCoverLayout, isTransparentOverlay} from './thumb-cover-layouts'
import {Labels} from './ThumbCoverLabels'
import {useThumbnailSource} from './use-thumbnail-source'

/** A card with a full-width cover. Up to three lines of text are displayed over the cover or below it. */
export function ThumbCoverPublicationCardComponent(props: PublicationCardProps) {
  const {cardType, publication, width, thumbnailAspectRatio = config.publicationCard.aspectRatio, selectMode} = props
  const styles = useStyles()
  const tokens = useTokens()
  const id = usePublicationId(publication)
  const status = useDownloadStatus(id)
  const source = useThumbnailSource(publication)
  const {isDisabled, ...pressHandlers} = getCardPressProps(props, status)
  const layout = getThumbCoverLayout(cardType)
  const isOverlay = layout.bodyType === 'overlay'
  const isSolid = layout.bodyBackground === 'solid'
  const hasTransparentOverlay = isTransparentOverlay(layout)

  const labels = <Labels {...props} id={id} status={status} isTransparentOverlay={hasTransparentOverlay} />

  return (
    <PressableCard
      aria-label={describeEdition(publication)}
      testID="PublicationCard"
      disabled={isDisabled}
      isHiddenFromScreenReaders={selectMode}
      {...pressHandlers}
      style={{maxWidth: width}}
    >
      <View
        needsOffscreenAlphaCompositing={isDisabled}
        style={[styles.content, isDisabled && {opacity: tokens.OpacityCardNotdeletable}]}
      >
        <View style={styles.body}>
          <View style={noPointerEvents}>
            <Thumb
              source={source}
              width={width}
              aspectRatio={thumbnailAspectRatio}
              scalable={false}
              thumbnailObjectFit={cardType.thumbnailObjectFit ?? 'cover'}
              hasBorder={cardType.hasThumbnailBorder ?? false}
              preview={publication.publishStatus === EContentPackageStatus.PREVIEW}
            />
          </View>
          <View style={isOverlay ? styles.overCover : styles.belowCover}>
            {isSolid && <View style={isOverlay ? styles.shadow : styles.line} />}
            {!layout.hasLabelsInFooter && (
              <View style={[styles.labels, isSolid && styles.solidLabels, hasTransparentOverlay && styles.darkGradient]}>
                {labels}
              </View>
            )}
          </View>
        </View>
        {layout.hasLabelsInFooter && labels}
      </View>
    </PressableCard>
  )
}

/**
 * Padding that leaves room for the card's shadow. Disabled cards are semi-transparent, and everything outside the bounds of a
 * semi-transparent view is cut off.
 */
const SHADOW_PADDING = 12

const useStyles = makeStyles(({tokens, margins}) => ({
  content: {...childPointerEventsOnly, padding: SHADOW_PADDING, margin: -SHADOW_PADDING},
  body: {
    ...childPointerEventsOnly,
    backgroundColor: tokens.ColorBackgroundLayer1,
    // The token for iOS has the same value.
    boxShadow: tokens.ShadowPublicationCardAndroid,
  },
  belowCover: childPointerEventsOnly,
  overCover: {...childPointerEventsOnly, position: 'absolute', left: 0, right: 0, bottom: -1},
  shadow: {...noPointerEvents, height: 15, ...getVerticalGradient('transparent', 'rgba(0, 0, 0, 0.2)')},
  line: {height: 2, backgroundColor: tokens.ColorPublicationCardBorder},
  labels: {...childPointerEventsOnly, paddingHorizontal: margins.s},
  solidLabels: {backgroundColor: tokens.ColorPublicationCardLabelBackgroundcolor},
  /** A dark gradient that makes light text on the cover readable. */
  darkGradient: getVerticalGradient('transparent', 'rgba(0, 0, 0, 0.75)'),
}))
