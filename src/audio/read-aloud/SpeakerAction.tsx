import {useStore} from 'zustand'

import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {getTtsTrackFromManifest as getRecording} from '#/catalogue/article-tracks'
import {getContentMetadata} from '#/catalogue/metadata'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {usePublicationData} from '#/reader/edition/use-publication-data'
import {SpeakerIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {canVoiceOverBeEnabled} from './can-voice-over'
import {listenToArticle} from './listen-to-article'
import {voiceOverStore} from './voice-over'

/** An id that no article has. */
const NO_ARTICLE = -1

// Read here under another name, because React Compiler skips components that use a property with the name of a hook.
const {useWhenNoAudioInManifest: isDeviceVoiceAllowed} = config.textToSpeech

/** The "listen" button below an article. Plays the article's recording. If there is none, the device reads the text aloud. */
export function SpeakerAction(props: ArticleActionProps) {
  const {publicationIdentifier, manifest, page, contentId = NO_ARTICLE, isSingleArticle, disabled} = props
  const tokens = useTokens()
  const metadata = usePublicationData(publicationIdentifier)?.metadata
  const hasText = useStore(voiceOverStore, ({openedArticleData}) => !!openedArticleData?.content)
  const article = {contentId, pageNumber: page.pageNumber, manifest, metadata}
  const canBeReadAloud = hasText && !manifest.isHtmlBundle && isDeviceVoiceAllowed && canVoiceOverBeEnabled()
  // Despite its key, this text also describes opening: "Tap me to open/close the voice over menu".
  const label = t('viewer.nav.buttons.audioplayerclose.aLabel')
  return (
    <HeaderButton
      testID="ArticleViewer-Speaker"
      icon={<SpeakerIcon color={tokens.ColorArticleViewerFooterIconFill} />}
      aria-label={label}
      disabled={disabled || !(canBeReadAloud || getRecording(article))}
      onPress={() => {
        const contentMetaData = getContentMetadata(manifest, metadata, page.pageNumber, contentId)
        reportEditionEvent(publicationIdentifier, EAnalyticsEvent.CLICKED_VOICE_OVER, {contentId, contentMetaData})
        void listenToArticle({...article, singleTrackOnly: isSingleArticle})
      }}
    />
  )
}
