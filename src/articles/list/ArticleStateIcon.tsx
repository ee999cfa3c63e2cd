import {StyleSheet} from 'react-native'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {DeleteBookmarkIcon, UndoDeleteBookmarkIcon} from '#/ui/icons/icons'
import {IndeterminateCircleProgress} from '#/ui/widgets/circle-progress'

export interface ArticleState {
  isDownloading?: boolean
  onDelete?: () => void
  onBookmark?: () => void
}

const SIZE = 30

/**
 * The button in a list row that removes the article from the saved articles or saves it again. While the article is being
 * downloaded, an activity indicator is displayed instead.
 */
export function ArticleStateIcon({isDownloading, onDelete, onBookmark}: ArticleState) {
  if (isDownloading) return <IndeterminateCircleProgress />
  const onPress = onDelete ?? onBookmark
  if (!onPress) return null
  return (
    <Touchable
      testID={onDelete ? 'SavedArticle-Delete' : 'SavedArticle-Restore'}
      aria-label={t('viewer.nav.buttons.bookmark.aLabel')}
      hitSlop={7}
      style={styles.button}
      onPress={onPress}
    >
      {onDelete ? <DeleteBookmarkIcon /> : <UndoDeleteBookmarkIcon size={20} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({button: {width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center'}})
