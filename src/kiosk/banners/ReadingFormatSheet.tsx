/*
 * Shows the reading format setting in a sheet and delays the switch until the sheet is gone. A
 * selection is stored as pending and closes the sheet through the parent's `onClose`. The parent
 * then sets `isVisible` to false, `Sheet` plays its close animation and calls `onHidden`, and only
 * there is the pending format applied.
 */
import {useEffect, useState} from 'react'
import {ScrollView, View} from 'react-native'

import type {EReadingFormat} from '#/core/config/reading-formats'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {PreferredReadingFormat} from '#/settings/display/PreferredReadingFormat'
import {switchPreferredReadingFormat} from '#/settings/display/switch-reading-format'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'
import {ModalVerticalButtonsFooter} from '#/ui/modals/modal-footers'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadowToken} from '#/ui/theme/shadows'
import {useComponentSettings, useTheme} from '#/ui/theme/theme-context'

import {Sheet} from './Sheet'

/**
 * Shared by the opened and closed events, so that both describe the same modal and trigger.
 */
const analytics = {type: ModalType.READING_FORMAT_SHEET, trigger: ModalTrigger.KIOSK_READING_FORMAT_BANNER}

interface Props {
  isVisible: boolean
  onClose: () => void
}

/**
 * Lets the user select the reading format. The selection is applied after the sheet has closed, because it changes the kiosk
 * behind the sheet.
 */
export function ReadingFormatSheet({isVisible, onClose}: Props) {
  const styles = useStyles()
  const {tokens} = useTheme()
  const componentSettings = useComponentSettings()
  // Undefined means that the user has selected nothing since the sheet was last hidden.
  const [pendingFormat, setPendingFormat] = useState<EReadingFormat>()

  // Depends on `isVisible` alone, so other renders don't report the opening again. The first
  // render with a hidden sheet reports nothing.
  useEffect(() => {
    if (isVisible) reportEvent(EAnalyticsEvent.OPENED_WINDOW_MODAL_SCREEN, analytics)
  }, [isVisible])

  // The shared way out for the footer button, a selection and the sheet's own close gestures, so
  // each of them reports the closing.
  const close = () => {
    reportEvent(EAnalyticsEvent.CLOSED_WINDOW_MODAL_SCREEN, analytics)
    onClose()
  }
  const applyPendingFormat = () => {
    if (pendingFormat) void switchPreferredReadingFormat(pendingFormat)
    // Without this reset, closing the sheet later without a selection would apply the old format
    // again.
    setPendingFormat(undefined)
  }

  return (
    <Sheet
      testID="ReadingFormatSheet"
      aria-label={t('settings.display.content.preferredReadingFormat.title')}
      isVisible={isVisible}
      onClose={close}
      onHidden={applyPendingFormat}
      style={styles.sheet}
    >
      {!isTablet() && <View style={styles.handle} />}
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={styles.content}>
        <PreferredReadingFormat
          onFormatChanged={format => {
            // Stored before closing, because `applyPendingFormat` reads it once the animation has
            // ended.
            setPendingFormat(format)
            close()
          }}
        />
      </ScrollView>
      <ModalVerticalButtonsFooter
        primaryButtonText={t('kiosk.readingFormatBanner.sheet.close')}
        onPrimaryButtonClick={close}
        primaryButtonFontFamily={componentSettings.fonts.readingFormatSheetButton}
        borderBottomRadius={
          isTablet() ? tokens.SizeReadingFormatSheetBorderRadiusTablet : tokens.SizeReadingFormatSheetBorderRadiusPhone
        }
        disablePaddingBottom={isTablet()}
      />
    </Sheet>
  )
}

/**
 * On phones the sheet spans the full width at the bottom edge, so only its upper corners are
 * rounded. On tablets it floats, so all corners are. `content` may shrink but not grow: short
 * content keeps the sheet low, and long content scrolls while the footer stays in view.
 */
const useStyles = makeStyles(({tokens}) => ({
  sheet: {
    maxHeight: '100%',
    backgroundColor: tokens.ColorBackgroundLayer1,
    ...(isTablet()
      ? {
          width: tokens.SizeReadingFormatSheetWidthTablet,
          minWidth: tokens.SizeReadingFormatSheetMinWidthTablet,
          borderRadius: tokens.SizeReadingFormatSheetBorderRadiusTablet,
          paddingTop: tokens.SizeReadingFormatSheetPaddingTopTablet,
        }
      : {
          width: '100%',
          borderTopLeftRadius: tokens.SizeReadingFormatSheetBorderRadiusPhone,
          borderTopRightRadius: tokens.SizeReadingFormatSheetBorderRadiusPhone,
          paddingTop: tokens.SizeReadingFormatSheetPaddingTopPhone,
          ...getShadowToken(tokens.ShadowReadingFormatSheetIos, tokens.ShadowReadingFormatSheetAndroid),
        }),
  },
  handle: {
    alignSelf: 'center',
    width: tokens.SizeDragHandleWidth,
    height: tokens.SizeDragHandleHeight,
    marginBottom: tokens.SizeDragHandleMarginBottom,
    borderRadius: tokens.SizeDragHandleBorderRadius,
    backgroundColor: tokens.ColorDragHandleBackgroundcolor,
  },
  content: {flexGrow: 0, flexShrink: 1},
}))
