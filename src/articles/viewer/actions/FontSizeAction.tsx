/*
 * Opens the sheet for the text size by setting a flag in the store. The button doesn't render the
 * sheet: `FontSliderModal` in the viewer screen reads the flag, so the button works from the
 * header as well as from the footer.
 */
import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {openFontModal} from '#/articles/viewer/font-size/font-modal-slice'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {FontSizeIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

export function FontSizeAction({publicationIdentifier, disabled}: ArticleActionProps) {
  const tokens = useTokens()
  return (
    <HeaderButton
      testID="ArticleViewer-FontSize"
      icon={<FontSizeIcon color={tokens.ColorArticleViewerFooterIconFill} />}
      aria-label={t('modals.changeFontSize')}
      disabled={disabled}
      onPress={() => {
        // Reported for the edition, as the counterpart of the event that the sheet reports on
        // closing.
        reportEditionEvent(publicationIdentifier, EAnalyticsEvent.OPENED_FONT_ARTICLE_VIEWER)
        void Store.dispatch(openFontModal())
      }}
    />
  )
}
