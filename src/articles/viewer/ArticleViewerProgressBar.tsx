/*
 * Draws a stepper, a proportional bar or nothing, depending on the type configured for printed or
 * digital editions and on the number of articles in the section. Progress is counted from one: the
 * third of four articles has index 2 and fills (2 + 1) / 4 = 0.75 of the bar, so the last article
 * fills it completely.
 */
import {View} from 'react-native'

import {config, getProgressBarType} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {StepProgressBar} from '#/reader/progress/StepProgressBar'
import {useTheme} from '#/ui/theme/theme-context'
import {DualProgressBar} from '#/ui/widgets/DualProgressBar'

import type {ArticlePosition} from './article-position'

/** Shows the position of the article in its section. */
export function ArticleViewerProgressBar({
  position: {sectionArticles, indexInSection},
  isReplica,
}: {
  position: ArticlePosition
  isReplica: boolean
}) {
  const {tokens, margins} = useTheme()
  const {type, isFullWidth} = config.articleViewer.progressBar[isReplica ? 'print' : 'digital']
  const barType = getProgressBarType(type, sectionArticles.length)
  if (barType === 'none') return null
  // Left out for a full-width bar: `!isFullWidth && inset` is then false, which React Native
  // accepts as no style.
  const inset = {marginHorizontal: isTablet() ? margins.m : margins.s, marginBottom: margins.xxxs}
  return (
    <View style={!isFullWidth && inset}>
      {barType === 'stepper' ? (
        <StepProgressBar steps={sectionArticles.length} activeStep={indexInSection} />
      ) : (
        <DualProgressBar
          animated
          primaryProgress={(indexInSection + 1) / sectionArticles.length}
          // The secondary bar is hidden when it is complete.
          secondaryProgress={1}
          backgroundColor={tokens.ColorArticleViewerProgressBarBackgroundcolor}
        />
      )}
    </View>
  )
}
