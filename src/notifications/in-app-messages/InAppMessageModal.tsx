import {useState} from 'react'
import {useWindowDimensions} from 'react-native'

import {isDeviceLargeScreen, isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {filterDeeplinkUrl as followLink} from '#/core/navigation/deep-links'
import {t} from '#/i18n/translate'
import {Picture} from '#/ui/images/Picture'
import {WindowModal} from '#/ui/modals/WindowModal'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import {messageAnalytics} from './show-message'
import {hideInAppMessage, useInAppMessageStore} from './store'

/** Delay before the link opens (ms). The modal has closed by then. */
const LINK_DELAY_MILLIS = 350

/** A short message from the publisher in a modal. */
export default function InAppMessageModal() {
  const styles = useStyles()
  // Limits the height of the image, so that the start of the text stays visible in a short window.
  const maxHeight = useWindowDimensions().height / 5
  const {visible, inAppMessageData} = useInAppMessageStore()
  const {id: messageId, title, body, imageUrl, ctaButtonLabel, ctaUrl} = inAppMessageData
  const analytics = {...messageAnalytics, title}
  const [failedImageUrl, setFailedImageUrl] = useState<string>()
  const hasImage = !!imageUrl && imageUrl !== failedImageUrl
  const closeLabel = t('inAppMessages.close')

  const handleLinkPress = () => {
    if (!ctaButtonLabel || !ctaUrl) return
    reportEvent(EAnalyticsEvent.CLICKED_CTA_IN_APP_MESSAGE, {...analytics, messageId, ctaButtonLabel, ctaUrl})
    hideInAppMessage()
    setTimeout(() => followLink({url: ctaUrl, sendAnalyticsEvent: true}), LINK_DELAY_MILLIS)
  }
  const handleDismiss = () => {
    reportEvent(EAnalyticsEvent.DISMISSED_IN_APP_MESSAGE, {...analytics, messageId})
    hideInAppMessage()
  }
  const handleClose = () => {
    reportEvent(EAnalyticsEvent.CLICKED_CLOSE_IN_APP_MESSAGE, {...analytics, messageId, label: closeLabel})
    handleDismiss()
  }
  return (
    <WindowModal
      visible={visible}
      analytics={analytics}
      onDismissed={handleDismiss}
      primaryButtonText={ctaButtonLabel}
      secondaryButtonText={closeLabel}
      onPrimaryButtonClick={handleLinkPress}
      onSecondaryButtonClick={handleClose}
    >
      {hasImage && (
        <Picture
          source={{uri: imageUrl}}
          resizeMode="contain"
          style={[styles.picture, {maxHeight}]}
          onError={() => setFailedImageUrl(imageUrl)}
        />
      )}
      {!!title && (
        <DefaultText
          role="heading"
          text={title}
          numberOfLines={4}
          style={[styles.title, hasImage && styles.gapAbove, !!body && styles.gapBelow]}
        />
      )}
      {!!body && <DefaultText text={body} numberOfLines={6} style={[styles.body, !title && styles.gapAbove]} />}
    </WindowModal>
  )
}

const useStyles = makeStyles(({tokens, margins, weights}) => {
  const gap = isTablet() ? margins.l : margins.m
  return {
    picture: {width: '100%', height: isDeviceLargeScreen() ? 200 : 150},
    gapAbove: {marginTop: gap},
    gapBelow: {marginBottom: gap},
    title: {
      textAlign: 'center',
      fontFamily: tokens.TextDiscoveryTitleFontFamily,
      fontStyle: tokens.TextDiscoveryTitleFontStyle,
      fontWeight: weights.bold,
      fontSize: isTablet() ? tokens.SizeDiscoveryTitleFontSizeTablet : tokens.SizeDiscoveryTitleFontSizePhone,
      lineHeight: isTablet() ? tokens.SizeDiscoveryTitleLineHeightTablet : tokens.SizeDiscoveryTitleLineHeightPhone,
    },
    body: {
      textAlign: 'center',
      fontFamily: tokens.TextDiscoveryDescriptionFontFamily,
      fontStyle: tokens.TextDiscoveryDescriptionFontStyle,
      fontSize: tokens.SizeDiscoveryDescriptionFontSize,
      lineHeight: tokens.SizeDiscoveryDescriptionLineHeight,
    },
  }
})
