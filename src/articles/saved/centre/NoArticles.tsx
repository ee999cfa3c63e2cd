import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {startLogin} from '#/backend/login/start-login'
import {config} from '#/core/config/config'
import {NAVIGATION_HEADER_HEIGHT} from '#/core/constants'
import {isTablet} from '#/core/device/device-info'
import {t} from '#/i18n/translate'
import {BookmarkInactive} from '#/ui/icons/icons'
import {useTheme} from '#/ui/theme/theme-context'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

import type {ListMessage} from './list-message'

interface Props {
  message: ListMessage
  onRefresh: () => void
  isRefreshing: boolean
}

/** Replaces an empty list. Shows why it is empty and what the user can do. */
export function NoArticles({message: {title, description, isForGuest, canRetry}, onRefresh, isRefreshing}: Props) {
  const {tokens, margins} = useTheme()
  const {top} = useSafeAreaInsets()
  const {SizeBookmarkCenterErrorPaddingTopPhone: phonePadding, SizeBookmarkCenterErrorPaddingTopTablet: tabletPadding} = tokens
  const padding = isTablet() ? tabletPadding : phonePadding
  // `padding` is measured from the top of the screen, but the offset from the bottom of the header.
  const topOffset = padding > 0 ? Math.max(margins.xxl, padding - top - NAVIGATION_HEADER_HEIGHT) : undefined
  const loginLabel = isForGuest && config.bookmarks.showLoginLinkWhenLoggedOut && t('bookmarkCenter.error.login')
  const actionLabel = canRetry ? t('captions.tryAgain') : loginLabel || undefined
  return (
    <ErrorComponent
      icon={<BookmarkInactive size={48} color={tokens.ColorBookmarkCenterErrorIcon} />}
      title={title}
      titleColor={tokens.ColorBookmarkCenterErrorTitle}
      description={description}
      descriptionColor={tokens.ColorBookmarkCenterErrorSubtitle}
      actionLabel={actionLabel}
      onActionPress={canRetry ? onRefresh : startLogin}
      topOffset={topOffset}
      onRefresh={onRefresh}
      refreshing={isRefreshing}
    />
  )
}
