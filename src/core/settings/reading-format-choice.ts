import {config} from '#/core/config/config'
import {EReadingFormat} from '#/core/config/reading-formats'

/** Whether the reader has a choice at all. */
export const preferredReadingFormatSettingsAvailable = () =>
  config.readingFormat.allowReaderConfiguration && config.readingFormat.availableFormats.length > 1

export const isReadingFormatAvailable = (format: string) =>
  config.readingFormat.availableFormats.some(available => available === format)

/** The word for a format in translation keys. */
export function readingFormatI18nKey(format: string) {
  if (format === EReadingFormat.NEXTGEN) return 'nextgen'
  return format === EReadingFormat.HTML_BUNDLE ? 'htmlBundle' : 'replica'
}
