/*
 * Closes the article viewer from a header button, through the same `useCloseViewer` hook as the
 * swipe down and the back button of the footer.
 */
import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {useCloseViewer} from '#/articles/viewer/use-close-viewer'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {ChevronDown} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

/**
 * Asks for the manifest alone, so it still fits wherever a component for the full
 * `ArticleActionProps` is expected.
 */
export function CloseAction({manifest}: Pick<ArticleActionProps, 'manifest'>) {
  const tokens = useTokens()
  const close = useCloseViewer(manifest)
  return (
    <HeaderButton
      testID="ArticleViewer-Close"
      icon={<ChevronDown color={tokens.ColorHeaderIconFill} />}
      aria-label={t('viewer.nav.buttons.editionsclose.aLabel')}
      onPress={() => {
        // The back button in the footer reports this event too, so reports don't tell the two
        // buttons apart.
        reportEvent(EAnalyticsEvent.CLICKED_BACK_ARTICLE_VIEWER)
        close()
      }}
    />
  )
}
