/*
 * Pairs an invitation line with the sheet that it opens. The preferred format in the Redux store
 * selects the texts, and local state holds whether the sheet is visible. A press on the link opens
 * the sheet, which does the actual switch itself and only reports back that it wants to close.
 */
import {useState} from 'react'
import {useSelector} from 'react-redux'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectPreferredReadingFormat} from '#/core/settings/reader-settings'
import {readingFormatI18nKey} from '#/core/settings/reading-format-choice'
import {t} from '#/i18n/translate'
import {makeStyles} from '#/ui/theme/make-styles'

import {InvitationBanner} from './InvitationBanner'
import {ReadingFormatSheet} from './ReadingFormatSheet'

/** Informs users about the reading format that they don't use, and lets them switch to it. */
export function ReadingFormatBanner() {
  // These styles go to `InvitationBanner` as they are, so the four keys must stay the ones that it
  // expects.
  const styles = useStyles()
  const [isSheetVisible, setIsSheetVisible] = useState(false)
  // The texts for each preferred format advertise the other one.
  const textsKey = `kiosk.readingFormatBanner.${readingFormatI18nKey(useSelector(selectPreferredReadingFormat))}`
  // Reports the press on the banner only. The sheet reports its own opening when it becomes
  // visible.
  const openSheet = () => {
    reportEvent(EAnalyticsEvent.CLICKED_KIOSK_BANNER_CTA)
    setIsSheetVisible(true)
  }
  // The sheet stays mounted while it is hidden. If it were rendered only when visible, it would
  // vanish without its close animation, and the selected format, which is applied after that
  // animation, would be lost.
  return (
    <>
      <InvitationBanner
        testID="ReadingFormatBanner"
        title={t(`${textsKey}.title`)}
        callToAction={t(`${textsKey}.cta`)}
        onPress={openSheet}
        styles={styles}
      />
      <ReadingFormatSheet isVisible={isSheetVisible} onClose={() => setIsSheetVisible(false)} />
    </>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  row: {
    backgroundColor: tokens.ColorKioskReadingFormatBannerBackgroundcolor,
    paddingVertical: tokens.SizeKioskReadingFormatBannerPaddingVertical,
    paddingHorizontal: tokens.SizeKioskReadingFormatBannerPaddingHorizontal,
  },
  title: {
    paddingRight: tokens.SizeKioskReadingFormatBannerTitlePaddingRight,
    color: tokens.ColorKioskReadingFormatBannerTitle,
    fontSize: tokens.SizeKioskReadingFormatBannerTitleFontSize,
    letterSpacing: tokens.SizeKioskReadingFormatBannerTitleLetterSpacing,
    fontWeight: tokens.TextKioskReadingFormatBannerTitleFontWeight,
  },
  underline: {
    borderBottomWidth: tokens.SizeKioskReadingFormatBannerCtaUnderlineWidth,
    borderBottomColor: tokens.ColorKioskReadingFormatBannerCtaUnderline,
  },
  callToAction: {
    color: tokens.ColorKioskReadingFormatBannerCtaText,
    fontSize: tokens.SizeKioskReadingFormatBannerCtaFontSize,
    letterSpacing: tokens.SizeKioskReadingFormatBannerCtaLetterSpacing,
  },
}))
