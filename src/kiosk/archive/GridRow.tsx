import {memo} from 'react'
import {View} from 'react-native'

import {resolvePublicationCardType} from '#/kiosk/cards/card-type'
import type {ShownPublication} from '#/kiosk/cards/publication-card.types'
import {PublicationCard} from '#/kiosk/cards/PublicationCard'
import {makeStyles} from '#/ui/theme/make-styles'

import type {ArchiveRow} from './archive-rows'
import type {Segment} from './archive-segments'
import {SegmentTitle} from './SegmentTitle'
import {useCardSelection} from './use-card-selection'
import {useSegmentPadding} from './use-segment-padding'

/** One row of a segment's grid. The first row also shows the segment's title. */
export const GridRow = memo(function GridRow({row, cardWidth}: {row: ArchiveRow; cardWidth: number}) {
  const styles = useStyles()
  const {segment, publications, fillerCount, isFirst, isLast} = row
  return (
    <View style={useSegmentPadding(row)}>
      {isFirst && <SegmentTitle segment={segment} />}
      <View
        style={[
          styles.cards,
          isFirst && styles.firstCards,
          isLast && styles.lastCards,
          {alignItems: segment.tab.alignItems ?? 'flex-end'},
        ]}
      >
        {publications.map((publication, column) => (
          // Keyed by column instead of edition, so that a recycled row reuses its card components.
          <GridCard key={column} publication={publication} tab={segment.tab} width={cardWidth} />
        ))}
        {Array.from({length: fillerCount}, (_, index) => (
          <View key={`filler-${index}`} style={{width: cardWidth}} />
        ))}
      </View>
    </View>
  )
})

function GridCard({publication, tab, width}: {publication: ShownPublication; tab: Segment['tab']; width: number}) {
  const {publicationIndex = 0, publicationCount = 0} = publication
  const position = publicationIndex === publicationCount - 1 ? 'Last' : publicationIndex
  return (
    <View testID={`Archive-PublicationCard${position}`}>
      <PublicationCard
        {...useCardSelection(publication)}
        publication={publication}
        cardType={resolvePublicationCardType(tab, publication.publicationTitleFormat)}
        width={width}
        thumbnailAspectRatio={tab.cardThumbnailAspectRatio}
      />
    </View>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  cards: {
    flexDirection: 'row',
    justifyContent: tokens.AlignmentArchiveGridJustifyContent,
    gap: tokens.SizeArchiveGridGap,
    paddingHorizontal: tokens.SizeArchiveGridPadding,
    paddingTop: tokens.SizeArchiveGridGap,
  },
  firstCards: {paddingTop: tokens.SizeArchiveGridPaddingTop},
  lastCards: {paddingBottom: tokens.SizeArchiveGridPadding},
}))
