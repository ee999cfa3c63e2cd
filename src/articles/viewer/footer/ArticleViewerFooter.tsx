/*
 * Draws the bar at the bottom of the article viewer, with an optional back button and the actions
 * that `findFooterActions` returns for the edition. Each action receives the props of the footer
 * unchanged, so all act on the same article and are disabled together while an advertisement is on
 * screen.
 */
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {useCloseViewer} from '#/articles/viewer/use-close-viewer'
import {config} from '#/core/config/config'
import {ARTICLE_VIEWER_FOOTER_HEIGHT} from '#/core/constants'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {BackButtonIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadowToken} from '#/ui/theme/shadows'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {findFooterActions} from './footer-actions'

/** The bar below an article, with the configured buttons. */
export function ArticleViewerFooter(props: ArticleActionProps) {
  const styles = useStyles()
  // Added as padding below the row, so the background reaches the screen's edge while the buttons
  // stay above the device's navigation bar.
  const {bottom} = useSafeAreaInsets()
  return (
    <View style={[styles.footer, {paddingBottom: bottom}]}>
      <View style={styles.row}>
        {config.articleViewer.footer.hasBackButton && <BackButton manifest={props.manifest} />}
        <View style={styles.actions}>
          {findFooterActions(props.manifest).map(({name, Action}) => (
            <Action key={name} {...props} />
          ))}
        </View>
      </View>
    </View>
  )
}

/**
 * Receives the manifest but not `disabled`, so the viewer can also be closed from here while an
 * advertisement is on screen.
 */
function BackButton({manifest}: Pick<ArticleActionProps, 'manifest'>) {
  const tokens = useTokens()
  const close = useCloseViewer(manifest)
  return (
    <HeaderButton
      icon={<BackButtonIcon color={tokens.ColorArticleViewerFooterIconFill} />}
      aria-label={t('viewer.nav.buttons.editionsclose.aLabel')}
      onPress={() => {
        reportEvent(EAnalyticsEvent.CLICKED_BACK_ARTICLE_VIEWER)
        close()
      }}
    />
  )
}

/**
 * The absolute position takes the footer out of the layout, so it lies over the article.
 * `useMarginBottom` in the viewer screen makes up for this with a margin of row height plus inset;
 * if the height changes here, that margin must change too.
 */
const useStyles = makeStyles(({tokens, margins}) => ({
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: margins.m,
    backgroundColor: tokens.ColorArticleViewerFooterBackgroundcolor,
    ...getShadowToken(tokens.ShadowArticleViewerFooterIos, tokens.ShadowArticleViewerFooterAndroid),
  },
  row: {flexDirection: 'row', alignItems: 'center', height: ARTICLE_VIEWER_FOOTER_HEIGHT},
  actions: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly', gap: margins.m},
}))
