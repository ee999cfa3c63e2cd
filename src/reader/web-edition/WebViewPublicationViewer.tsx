import {useNavigation} from '@react-navigation/native'
import {type ReactElement, type Ref, useEffect, useImperativeHandle, useState} from 'react'
import {useSelector} from 'react-redux'

import {getPageIndexExcludingInterstitials, getSwiperPositions, toSwiperIndex} from '#/advertising/interstitials/sequence'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {setContentPackageRead} from '#/core/device-keys/reading-events'
import {selectNumberOfPreLoadingPages} from '#/core/settings/developer-settings-selectors'
import {selectReadWhereLeftOff} from '#/core/settings/reader-settings'
import {t} from '#/i18n/translate'
import {usePublicationData} from '#/reader/edition/use-publication-data'
import type {StartPage} from '#/reader/edition/use-start-page'
import {startRatingAttempt} from '#/settings/feedback/start-rating-attempt'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {FlexView} from '#/ui/layout/wraps'
import {useOnReturnFromBackground} from '#/ui/navigation/screen-lifecycle'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'
import {PageSwiper} from '#/ui/page-swiper/PageSwiper'

import type {OpenTeaser} from './page/load-rules'
import {namePage} from './page/name-page'
import {TeaserBackButton} from './TeaserBackButton'
import {usePageEvents} from './use-page-events'
import {useTeasers} from './use-teasers'

/** The page or interstitial on screen. */
export interface InView {
  /** Position in the sequence of pages and interstitials. Changes when an interstitial is inserted earlier in the sequence. */
  swiperIndex: number
  /** Index of the page on screen. While an interstitial is displayed, index of the page that was shown before it. */
  pageIndex: number
  page: WebViewPublicationPage
  isSlot: boolean
}

export interface WebViewerHandle {
  /** Moves to a position in the sequence of pages and interstitials. */
  goToPageIndex: (swiperIndex: number) => void
}

interface Props {
  ref?: Ref<WebViewerHandle>
  publicationIdentifier: PublicationIdentifier
  manifest: AManifest
  pages: WebViewPublicationPage[]
  /**
   * Indices of the pages that have an interstitial before them, in ascending order. An interstitial after the last page has the
   * number of pages as its index.
   */
  slotPositions: number[]
  startPage: StartPage
  /** Returns all pages and interstitials in the order in which they are displayed. */
  children: (openTeaser: OpenTeaser) => ReactElement[]
  onMove: (inView: InView) => void
  /** Replaces the default behaviour of the back button. */
  handleBack?: () => void
  marginBottom?: number
}

/** A swiper for web pages or articles. */
export function WebViewPublicationViewer({
  publicationIdentifier: id,
  manifest,
  pages,
  slotPositions,
  startPage: start,
  ...props
}: Props) {
  const {ref, children, onMove, handleBack, marginBottom} = props
  const navigation = useNavigation()
  const numberOfPreLoadingPages = useSelector(selectNumberOfPreLoadingPages)
  const readWhereLeftOff = useSelector(selectReadWhereLeftOff)
  const swiperPositions = getSwiperPositions(slotPositions)
  const [index, setIndex] = useState(() => toSwiperIndex(start.pageIndex, slotPositions))
  const [shown, setShown] = useState({
    swiperIndex: index,
    pageIndex: start.pageIndex,
    page: pages[start.pageIndex],
    isSlot: false,
  })
  const goToPage = (pageIndex: number) => setIndex(toSwiperIndex(pageIndex, slotPositions))

  const slots = slotPositions.join()
  const [followed, setFollowed] = useState({start, slots})
  if (followed.start !== start || followed.slots !== slots) {
    setFollowed({start, slots})
    if (followed.start !== start) goToPage(start.pageIndex)
    // Keeps the current page on screen when an interstitial is inserted before it.
    else if (!shown.isSlot) goToPage(shown.pageIndex)
  }
  const teasers = useTeasers(pages, goToPage)
  const events = usePageEvents(id, manifest, pages, shown.isSlot ? undefined : shown.pageIndex)
  useImperativeHandle(ref, () => ({goToPageIndex: setIndex}), [])

  useEffect(() => void setContentPackageRead(manifest.contentPackageId).then(startRatingAttempt), [manifest.contentPackageId])

  const move = (swiperIndex: number) => {
    const isSlot = swiperPositions.includes(swiperIndex)
    const pageIndex = getPageIndexExcludingInterstitials(swiperIndex, [shown.pageIndex], swiperPositions)
    const page = pages[pageIndex]
    if (!page) return
    const place = {swiperIndex, pageIndex, page, isSlot}
    const {publicationPageId, pageNumber, content} = page
    const isSamePage = pageIndex === shown.pageIndex && publicationPageId === shown.page?.publicationPageId
    setShown(place)
    setIndex(swiperIndex)
    // The page is the same as before: only its position has changed, because an interstitial was inserted before it.
    if (isSamePage && !isSlot && !shown.isSlot) return
    teasers.followMove()
    navigation.setParams({publicationPageId, pageNumber, contentId: content?.[0]?.contentId})
    onMove(place)
    events.reportAdverts(page)
    if (isSlot) return
    events.reportSwipe(page, swiperIndex > shown.swiperIndex)
    events.reportView(pageIndex)
  }

  const metadata = usePublicationData(id)?.metadata
  const getPageLabel = (swiperIndex: number) => {
    const page = pages[getPageIndexExcludingInterstitials(swiperIndex, [], swiperPositions)]
    return page && !swiperPositions.includes(swiperIndex) ? namePage(manifest, metadata, page) : t('viewer.interstitials.label')
  }

  useHardwareBack(() => {
    if (handleBack) handleBack()
    else if (shown.swiperIndex === 0 || shown.pageIndex === 0) return false
    else if (teasers.hasWayBack) teasers.goBack()
    else setIndex(0)
    return true
  })
  useOnReturnFromBackground(() => {
    if (config.readingPreferences.allowReadingBehaviourModifications && !readWhereLeftOff) setIndex(0)
  })

  return (
    <FlexView marginBottom={marginBottom}>
      <FlexView>
        <PageSwiper
          label={t('sections.pagePosition', {current: shown.pageIndex + 1, total: pages.length})}
          getPageLabel={getPageLabel}
          index={index}
          onIndexChange={move}
          numberOfPreLoadingPages={numberOfPreLoadingPages}
        >
          {children(teasers.openTeaser)}
        </PageSwiper>
        {teasers.hasWayBack && <TeaserBackButton onPress={teasers.goBack} />}
      </FlexView>
      <PlayerSpacer />
    </FlexView>
  )
}
