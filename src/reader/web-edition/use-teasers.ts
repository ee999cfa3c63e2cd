import {useRef, useState} from 'react'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import {isZip} from '#/catalogue/manifest/asset-kinds'

const isInteractive = ({content = []}: WebViewPublicationPage) => content.some(({contentItems}) => contentItems?.some(isZip))

/**
 * Lets the user follow links between pages (teasers) and return to the previous page. The history is cleared at the next swipe.
 */
export function useTeasers(pages: WebViewPublicationPage[], moveTo: (pageIndex: number) => void) {
  const [visitedPageIds, setVisitedPageIds] = useState<number[]>([])
  const isFollowingLink = useRef(false)
  const findPageIndex = (publicationPageId: number) => pages.findIndex(page => page.publicationPageId === publicationPageId)

  const goToPage = (publicationPageId: number) => {
    const index = findPageIndex(publicationPageId)
    if (index >= 0) moveTo(index)
  }
  return {
    canGoBack: visitedPageIds.length > 0,
    openTeaser(publicationPageId: number, previousPageId: number) {
      const target = pages[findPageIndex(publicationPageId)]
      if (!target) return
      // Interactive pages offer no way back: without `isFollowingLink`, `handlePageChange` clears the history.
      if (!isInteractive(target)) {
        isFollowingLink.current = true
        setVisitedPageIds([...visitedPageIds, previousPageId])
      }
      goToPage(publicationPageId)
    },
    goBack() {
      const previousPageId = visitedPageIds.at(-1)
      if (previousPageId === undefined) return
      isFollowingLink.current = true
      setVisitedPageIds(visitedPageIds.slice(0, -1))
      goToPage(previousPageId)
    },
    handlePageChange() {
      if (!isFollowingLink.current && visitedPageIds.length) setVisitedPageIds([])
      isFollowingLink.current = false
    },
  }
}
