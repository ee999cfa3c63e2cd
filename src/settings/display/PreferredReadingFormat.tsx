import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EReadingFormat} from '#/core/config/reading-formats'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectPreferredReadingFormat} from '#/core/settings/reader-settings'
import {readingFormatI18nKey} from '#/core/settings/reading-format-choice'
import {t} from '#/i18n/translate'
import {
  ReaderFormatPhoneOptimised,
  ReaderFormatPhonePrint,
  ReaderFormatTabletOptimised,
  ReaderFormatTabletPrint,
} from '#/ui/icons/icons'
import {ListItemRadioButtonsWithImage} from '#/ui/list/ListItemRadioButtonsWithImage'
import type {TextAlign} from '#/ui/theme/style-types'

interface Props {
  descriptionAlignment?: TextAlign
  /** Called with the selected format. The parent must store it. */
  onFormatChanged: (format: EReadingFormat) => void
}

const PrintIcon = isTablet() ? ReaderFormatTabletPrint : ReaderFormatPhonePrint
const OptimisedIcon = isTablet() ? ReaderFormatTabletOptimised : ReaderFormatPhoneOptimised

/** Lets the user select one of the newspaper's reading formats. */
export function PreferredReadingFormat({descriptionAlignment, onFormatChanged}: Props) {
  const selectedFormat = useSelector(selectPreferredReadingFormat)
  const selectFormat = (format: EReadingFormat) => {
    if (format === selectedFormat) return
    reportEvent(EAnalyticsEvent.CHANGED_PREFERRED_READING_FORMAT, {preferredFormat: format})
    onFormatChanged(format)
  }
  return (
    <ListItemRadioButtonsWithImage
      type={isTablet() ? 'rounded' : undefined}
      activeOpacity={1}
      description={t('settings.display.content.preferredReadingFormat.description')}
      descriptionAlignment={descriptionAlignment}
      buttons={config.readingFormat.availableFormats.map(format => ({
        id: format,
        title: t(`settings.display.content.preferredReadingFormat.${readingFormatI18nKey(format)}.title`),
        icon: format === EReadingFormat.REPLICA ? <PrintIcon /> : <OptimisedIcon />,
        isSelected: format === selectedFormat,
        onPress: () => selectFormat(format),
        testId: `PreferredReadingFormat-${format}`,
      }))}
    />
  )
}
