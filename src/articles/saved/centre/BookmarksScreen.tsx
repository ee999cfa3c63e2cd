import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {useTokens} from '#/ui/theme/theme-context'
import {useHasInternet} from '#/ui/use-has-internet'

import {BookmarkList} from './BookmarkList'
import {BookmarksHeader} from './BookmarksHeader'
import {getListMessage} from './list-message'
import {NoArticles} from './NoArticles'
import {useProblemPopup} from './use-problem-popup'
import {useSavedArticles} from './use-saved-articles'

/** The articles that the user has saved on any device. */
export function Bookmarks() {
  const tokens = useTokens()
  const isFocused = useIsFocused()
  const hasInternet = useHasInternet()
  const saved = useSavedArticles()
  const {articles, error, isLoggedIn, isPending, refetch} = saved
  const count = articles?.length
  const message = getListMessage({hasInternet, isLoggedIn, count, error})
  useProblemPopup(error, count)

  const handleVisit = useEffectEvent(() => {
    reportEvent(EAnalyticsEvent.OPENED_BOOKMARK_CENTER)
    if (isLoggedIn && !isPending) void refetch()
  })
  useEffect(() => {
    if (isFocused) handleVisit()
  }, [isFocused])

  const [isRefreshing, setRefreshing] = useState(false)
  const refresh = async () => {
    if (isRefreshing) return
    setRefreshing(true)
    await saved.reloadFromFirstPage()
    setRefreshing(false)
  }
  const refreshProps = {onRefresh: () => void refresh(), isRefreshing}
  const isListReplaced = message && (message.isForGuest || !count)
  return (
    <FlexViewWithBackground testID="BookmarksScreen" backgroundColor={tokens.ColorBookmarkCenterBackgroundcolor}>
      <BookmarksHeader />
      {isListReplaced ? <NoArticles message={message} {...refreshProps} /> : <BookmarkList saved={saved} {...refreshProps} />}
    </FlexViewWithBackground>
  )
}
