import {useNavigation, useRoute} from '@react-navigation/native'
import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useRef, useState} from 'react'
import {View} from 'react-native'

import {getNumberOfInterstitialsBeforeCurrentPage} from '#/advertising/interstitials/sequence'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {AMetadata} from '#/catalogue/metadata'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {formatDateWithLocale} from '#/i18n/dates'
import {findHeadlines} from '#/reader/edition/headlines'
import {reportPagesEvent, reportEditionEvent} from '#/reader/edition/reading-report'
import {usePublicationData} from '#/reader/edition/use-publication-data'
import {useViewerStore} from '#/reader/edition/viewer-store'
import {CategorySections} from '#/reader/progress/CategorySections'
import {Footer} from '#/ui/layout/Footer'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {FlexViewWithBackground, HeaderWrapWithBottomSeparator} from '#/ui/layout/wraps'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {ProgressBar} from '#/ui/widgets/ProgressBar'

import {useCardSize} from './card-size'
import {CardRow} from './CardRow'
import {PageCard} from './cards/PageCard'
import {SectionsHeader} from './SectionsHeader'
import {useSyncedSection} from './use-synced-section'

/** The audio player overlaps the footer by this many points, so it needs less space above the footer. */
const PLAYER_OVER_FOOTER = 22

interface Params {
  id: PublicationIdentifier
  /** The current page of the reader. */
  pageIndex: number
}

/** All pages of the open edition as cards, with a tab for each section. */
export default function SectionsScreen() {
  const {id, pageIndex} = useRoute().params as Params
  const navigation = useNavigation()
  const edition = usePublicationData(id)
  useHardwareBack(() => {
    navigation.goBack()
    return true
  })
  if (!edition) return <FlexViewWithBackground />
  return <Sections id={id} pageIndex={pageIndex} manifest={edition.manifest} metadata={edition.metadata} />
}

function Sections({id, pageIndex, manifest, metadata}: Params & {manifest: AManifest; metadata?: AMetadata}) {
  const styles = useStyles()
  const navigation = useNavigation()
  const {sections, pagesToTurn: pages} = manifest
  const [rowHeight, setRowHeight] = useState(Infinity)
  const {slotWidth, containerHeight, ...size} = useCardSize(rowHeight)
  const cardList = useRef<FlashListRef<ManifestPage>>(null)
  const {tabBar, currentSection, progress, handleCardsInView, selectSection, scrollToStart, keepEndInView} = useSyncedSection(
    id,
    {pages, sections},
    pageIndex,
    (index, animated) => cardList.current?.scrollToOffset({offset: slotWidth * index, animated}),
  )
  useEffect(() => reportEditionEvent(id, EAnalyticsEvent.OPENED_IN_EDITION_NAVIGATION), [id])

  const openPage = (index: number) => {
    const {goToPageIndex, originalInterstitialsPosition} = useViewerStore.getState()
    // In digital editions, `goToPageIndex` counts interstitials as pages. Printed editions store no positions of interstitials.
    const interstitialsBefore = getNumberOfInterstitialsBeforeCurrentPage(originalInterstitialsPosition, index)
    goToPageIndex?.(index + interstitialsBefore)
    const publicationPageIds = [pages[index]!.publicationPageId]
    reportPagesEvent(id, EAnalyticsEvent.CLICKED_PREVIEW_CARD_EDITION_NAVIGATION, {publicationPageIds})
    navigation.goBack()
  }
  const {inEditionBottomDateFormat} = config.dateFormatting
  return (
    <FlexViewWithBackground>
      <SectionsHeader id={id} manifest={manifest} scrollToStart={scrollToStart} />
      <HeaderWrapWithBottomSeparator>
        <CategorySections ref={tabBar} sections={sections} currentIndex={currentSection} onSelect={selectSection} />
      </HeaderWrapWithBottomSeparator>
      {config.sections.showProgress && <ProgressBar progress={progress} />}
      <View style={styles.cards} onLayout={({nativeEvent}) => setRowHeight(nativeEvent.layout.height)}>
        {rowHeight < Infinity && (
          <CardRow
            ref={cardList}
            pages={pages}
            initialIndex={pageIndex}
            slotWidth={slotWidth}
            cardWidth={size.width}
            height={containerHeight}
            onCardsInView={handleCardsInView}
            onResize={keepEndInView}
            renderCard={(page, index) => (
              <PageCard
                {...size}
                manifest={manifest}
                page={page}
                isSelected={index === pageIndex}
                pageNb={index + 1}
                totalNbPages={pages.length}
                subject={findHeadlines(manifest, metadata, page)[0]?.title ?? page.pageCategory}
                onCardPressed={openPage}
              />
            )}
          />
        )}
      </View>
      <View style={styles.ground}>
        <PlayerSpacer inset={-PLAYER_OVER_FOOTER} />
      </View>
      <Footer>
        <DefaultText
          type="titleCpList"
          text={formatDateWithLocale(manifest.publicationDateTimezoneAgnostic, inEditionBottomDateFormat, /* capitalise */ true)}
          style={styles.date}
        />
      </Footer>
    </FlexViewWithBackground>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => ({
  cards: {flex: 1, justifyContent: 'center', backgroundColor: tokens.ColorSectionsBackgroundcolor},
  ground: {backgroundColor: tokens.ColorSectionsBackgroundcolor},
  date: {marginVertical: margins.m, fontSize: fontSizes.l, lineHeight: lineHeights.l},
}))
