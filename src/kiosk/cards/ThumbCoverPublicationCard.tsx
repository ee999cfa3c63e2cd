import {View} from 'react-native'

import {EContentPackageStatus} from '#/catalogue/publication-enums'
import {config} from '#/core/config/config'
import {getVerticalGradient} from '#/ui/theme/gradient'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {describeEdition} from './card-dates'
import {getCardPress} from './card-press'
import {useDownloadStatus, usePublicationId} from './download-status'
import {noPointerEvents, childPointerEventsOnly, PressableCard} from './PressableCard'
import type {PublicationCardProps} from './publication-card.types'
import {Thumb} from './Thumb'
import {getThumbCoverLook, isTransparentOverlay} from './thumb-cover-looks'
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
  const {isDisabled, ...presses} = getCardPress(props, status)
  const look = getThumbCoverLook(cardType)
  const isOverlay = look.bodyType === 'overlay'
  const isSolid = look.bodyBackground === 'solid'
  const isOverCover = isTransparentOverlay(look)

  const labels = <Labels {...props} id={id} status={status} isTransparentOverlay={isOverCover} />

  return (
    <PressableCard
      aria-label={describeEdition(publication)}
      testID="PublicationCard"
      disabled={isDisabled}
      isHiddenFromScreenReaders={selectMode}
      {...presses}
      style={{maxWidth: width}}
    >
      <View
        needsOffscreenAlphaCompositing={isDisabled}
        style={[styles.dimmed, isDisabled && {opacity: tokens.OpacityCardNotdeletable}]}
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
            {isSolid && <View style={isOverlay ? styles.shade : styles.line} />}
            {!look.hasLabelsInFooter && (
              <View style={[styles.labels, isSolid && styles.solidLabels, isOverCover && styles.scrim]}>{labels}</View>
            )}
          </View>
        </View>
        {look.hasLabelsInFooter && labels}
      </View>
    </PressableCard>
  )
}

/**
 * Padding that leaves room for the card's shadow. Disabled cards are semi-transparent, and everything outside the bounds of a
 * semi-transparent view is cut off.
 */
const SHADOW_ROOM = 12

const useStyles = makeStyles(({tokens, margins}) => ({
  dimmed: {...childPointerEventsOnly, padding: SHADOW_ROOM, margin: -SHADOW_ROOM},
  body: {
    ...childPointerEventsOnly,
    backgroundColor: tokens.ColorBackgroundLayer1,
    boxShadow: tokens.ShadowPublicationCardAndroid,
  },
  belowCover: childPointerEventsOnly,
  overCover: {...childPointerEventsOnly, position: 'absolute', left: 0, right: 0, bottom: -1},
  shade: {...noPointerEvents, height: 15, ...getVerticalGradient('transparent', 'rgba(0, 0, 0, 0.2)')},
  line: {height: 2, backgroundColor: tokens.ColorPublicationCardBorder},
  labels: {...childPointerEventsOnly, paddingHorizontal: margins.s},
  solidLabels: {backgroundColor: tokens.ColorPublicationCardLabelBackgroundcolor},
  /** A dark gradient that makes light text on the cover readable. */
  scrim: getVerticalGradient('transparent', 'rgba(0, 0, 0, 0.75)'),
}))
