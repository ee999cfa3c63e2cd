/*
 * Loads the edition named by the route and lets the user swipe through its articles, with
 * advertisements in between. The route parameters hold the groups of pages and the selected
 * article; `useArticleRoute` yields the `position` from which header, progress bar, footer and the
 * page marked as shown take their article. Each move of the swiper records whether an
 * advertisement is on screen, which disables the footer and leaves no page marked as shown. A page
 * that opens another article replaces the route parameters and the start page together.
 */
import {useIsFocused, useNavigation, useRoute} from '@react-navigation/native'
import {useState} from 'react'
import {Animated, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSelector} from 'react-redux'

import {isPageThumbnailInterstitial} from '#/advertising/interstitials/interstitial.types'
import {useInterstitials} from '#/advertising/interstitials/use-interstitials'
import type {OpenedImages} from '#/articles/pictures/image-set'
import {ImageViewerModalWrapper} from '#/articles/pictures/loaded-image-viewer'
import {getWebViewPublicationPages, groupPagesByParentPublicationPageId} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import {ARTICLE_VIEWER_FOOTER_HEIGHT} from '#/core/constants'
import {isAndroid15Plus, isIos} from '#/core/device/device-info'
import {selectDoubleTapToClose} from '#/core/settings/reader-settings'
import {t} from '#/i18n/translate'
import {useAvailablePublicationData} from '#/reader/edition/use-publication-data'
import type {OpenTeaser} from '#/reader/web-edition/page/load-rules'
import type {PageHost} from '#/reader/web-edition/page/page-messages'
import {WebViewPublicationPageContainer} from '#/reader/web-edition/page/WebViewPublicationPageContainer'
import {renderInterstitial, placeSwiperInterstitials} from '#/reader/web-edition/swiper-interstitials'
import {WebViewPublicationViewer} from '#/reader/web-edition/WebViewPublicationViewer'
import {useIsPlayerShown} from '#/ui/layout/PlayerSpacer'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {useOnReturnFromBackground} from '#/ui/navigation/screen-lifecycle'
import {useIsTabBarVisible} from '#/ui/navigation/use-is-tab-bar-visible'
import {usePopup} from '#/ui/popup/popup-context'
import {useTokens} from '#/ui/theme/theme-context'
import {useSwipeDown} from '#/ui/use-swipe-down'

import type {ArticleViewerParams} from './article-position'
import {ArticleViewerProgressBar} from './ArticleViewerProgressBar'
import {FontSliderModal} from './font-size/FontSliderModal'
import {ArticleViewerFooter} from './footer/ArticleViewerFooter'
import {hasFooter} from './footer/footer-actions'
import {ArticleHeader} from './header/ArticleHeader'
import {useArticleRoute} from './use-article-route'
import {useCloseViewer} from './use-close-viewer'

/** Shows the articles of an edition one after the other, or a single article. */
export default function ArticleViewerScreen() {
  const tokens = useTokens()
  const {publicationIdentifier} = useRoute().params as ArticleViewerParams
  // As long as there is no edition, just the background is drawn. `ArticleViewer` is mounted once
  // there is one, so its hooks can rely on a manifest.
  const edition = useAvailablePublicationData(publicationIdentifier)
  return (
    <FlexViewWithBackground backgroundColor={tokens.ColorArticleViewerBackgroundcolor}>
      {edition && <ArticleViewer manifest={edition.manifest} />}
    </FlexViewWithBackground>
  )
}

const POPUP_MILLIS = 3000

function ArticleViewer({manifest}: {manifest: AManifest}) {
  const {params, position, isSingleArticle} = useArticleRoute(manifest)
  const {publicationIdentifier: id, pages: groups} = params
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const {showPopup} = usePopup()
  const close = useCloseViewer(manifest)
  // The header alone receives the handlers, so a swipe down over the article isn't caught here,
  // but the offset shifts the whole viewer.
  const {offset, handlers} = useSwipeDown(close)
  const marginBottom = useMarginBottom(manifest)
  const shouldCloseOnDoubleTap = useSelector(selectDoubleTapToClose)
  const [openedImages, setOpenedImages] = useState<OpenedImages>()
  // Taken from the route on mounting; later changes of `position` don't alter it. As an object it
  // is a new value for React even if the same index is set again.
  const [startPage, setStartPage] = useState({pageIndex: position?.pageIndex ?? 0})
  // Swiper index of the advertisement on screen, undefined while an article is there. Index 0 is
  // valid, so compare with undefined instead of testing for truth.
  const [visibleInterstitialIndex, setVisibleInterstitialIndex] = useState<number>()

  const allPages = groups.flat()
  const interstitials = usePlacedInterstitials(manifest, params)
  // An advertisement that is still on screen when the app returns is counted again here, because
  // no move of the swiper would report it.
  useOnReturnFromBackground(() => {
    if (visibleInterstitialIndex !== undefined) interstitials.countView(visibleInterstitialIndex)
  })
  // Must stay below the hooks, as React needs the same hooks in each render. That is why the start
  // page above has a fallback of 0.
  if (!position) return null

  const openArticleViewer = (publicationPageId: number) => {
    if (isSingleArticle) {
      return showPopup(
        t('errors.notSupported.title'),
        t('errors.notSupported.teaserIsNotAvailable'),
        /* tiny */ false,
        POPUP_MILLIS,
      )
    }
    // The groups are built anew from the whole manifest, because the requested article needn't be
    // among the pages that the route holds now.
    const pages = getWebViewPublicationPages(manifest)
    const nextGroups = groupPagesByParentPublicationPageId(publicationPageId, pages)
    const nextPages = nextGroups.flat()
    // Counted across all groups: with groups [1, 2] and [5, 6], page 5 has index 2. An unknown
    // page gives -1, and route and start page stay as they are.
    const pageIndex = nextPages.findIndex(page => page.publicationPageId === publicationPageId)
    if (pageIndex < 0) return
    const contentId = nextPages[pageIndex]?.content?.[0]?.contentId
    // `setParams` merges, so `contentId` is passed even if it is undefined. Otherwise the id of
    // the previous article would remain, and in a printed edition that id selects the article.
    navigation.setParams({pages: nextGroups, publicationPageId, contentId})
    setStartPage({pageIndex})
  }

  const host: PageHost = {
    openArticleViewer,
    openImages: (pageImages, content) => setOpenedImages({images: pageImages, content}),
  }
  // The viewer calls this function as its child and supplies `openTeaser`. An advertisement goes
  // directly before the page whose index it was found for, so swiper indexes can be higher than
  // indexes in `allPages`.
  const renderPages = (openTeaser: OpenTeaser) =>
    allPages.flatMap((page, index) => {
      const interstitial = interstitials.findBeforePage(index)
      return [
        ...(interstitial ? [renderInterstitial(interstitial, isFocused)] : []),
        <WebViewPublicationPageContainer
          key={page.publicationPageId}
          publicationIdentifier={id}
          manifest={manifest}
          page={page}
          host={host}
          openTeaser={openTeaser}
          isShown={visibleInterstitialIndex === undefined && page === position.page}
          isSinglePage={isSingleArticle}
          onDoubleTap={shouldCloseOnDoubleTap ? navigation.goBack : undefined}
        />,
      ]
    })

  // The content id of the route takes precedence; the first content of the page is the fallback.
  // It stays undefined if the page has no content either.
  const contentId = params.contentId ?? position.page.content?.[0]?.contentId
  const actionProps = {publicationIdentifier: id, manifest, page: position.page, contentId, isSingleArticle}
  return (
    <Animated.View style={{flex: 1, transform: [{translateY: offset}]}}>
      <View {...handlers}>
        <ArticleHeader {...actionProps} position={position} />
      </View>
      {allPages.length > 1 && <ArticleViewerProgressBar position={position} isReplica={manifest.isReplica} />}
      <WebViewPublicationViewer
        publicationIdentifier={id}
        manifest={manifest}
        pages={allPages}
        interstitialPositions={interstitials.positions}
        startPage={startPage}
        handleBack={close}
        marginBottom={marginBottom}
        onMove={({isInterstitial, swiperIndex}) => {
          // Reaching an article must clear the index, or the footer would stay disabled and no
          // page would be marked as shown.
          setVisibleInterstitialIndex(isInterstitial ? swiperIndex : undefined)
          interstitials.countView(swiperIndex)
        }}
      >
        {renderPages}
      </WebViewPublicationViewer>
      {hasFooter(manifest) && <ArticleViewerFooter {...actionProps} disabled={visibleInterstitialIndex !== undefined} />}
      <FontSliderModal publicationIdentifier={id} />
      {openedImages && (
        <ImageViewerModalWrapper
          publicationIdentifier={id}
          openedImages={openedImages}
          onClose={() => setOpenedImages(undefined)}
        />
      )}
    </Animated.View>
  )
}

/** Despite its name, this option only means that positions in a section are counted from its last article, not from its first. */
const COUNT_FROM_LAST_ARTICLE = {isAdsInSecondaryNavigationEnabled: true}

/** Places advertisements between the articles, if they are enabled in the configuration. */
function usePlacedInterstitials(
  {sections}: AManifest,
  {publicationIdentifier, pages}: ReturnType<typeof useArticleRoute>['params'],
) {
  const areAdsEnabled = config.articleViewer.adsInArticleViewer.enabled
  // Hooks can't be called conditionally, so if advertisements are switched off, this one runs
  // without an identifier and its result is ignored below.
  const interstitials = useInterstitials(areAdsEnabled ? publicationIdentifier : undefined)
  const advertisements = areAdsEnabled ? interstitials.filter(interstitial => !isPageThumbnailInterstitial(interstitial)) : []
  return placeSwiperInterstitials(advertisements, sections, {
    allPages: pages.flat(),
    isArticleViewer: true,
    ...COUNT_FROM_LAST_ARTICLE,
  })
}

/**
 * Returns the bottom margin of the article: space for the footer, or for the navigation bar of the device. The audio player needs
 * as much space as the footer, even if there is no footer.
 */
function useMarginBottom(manifest: AManifest) {
  const {bottom} = useSafeAreaInsets()
  const isTabBarVisible = useIsTabBarVisible()
  const isPlayerShown = useIsPlayerShown()
  // Matches the full height of the footer, a row of `ARTICLE_VIEWER_FOOTER_HEIGHT` with `bottom`
  // as padding: an inset of 34 gives the constant plus 34. This is checked first, so it applies on
  // all devices.
  if (hasFooter(manifest) || isPlayerShown) return ARTICLE_VIEWER_FOOTER_HEIGHT + bottom
  // With neither footer nor player, an inset of 34 becomes 0 on iOS, and on Android 15 or later if
  // the tab bar is hidden. Otherwise the margin stays 34.
  const scrollsBehindNavigationBar = isIos() || (isAndroid15Plus() && !isTabBarVisible)
  return scrollsBehindNavigationBar ? 0 : bottom
}
