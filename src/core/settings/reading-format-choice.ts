import {config} from '#/core/config/config'
import {EReadingFormat} from '#/core/config/reading-formats'

/** Whether the user can choose the reading format. */
export const preferredReadingFormatSettingsAvailable = () =>
  config.readingFormat.allowReaderConfiguration && config.readingFormat.availableFormats.length > 1

export const isReadingFormatAvailable = (format: string) =>
  config.readingFormat.availableFormats.some(available => available === format)

/** Name of a format in translation keys. */
export function readingFormatI18nKey(format: string) {
  if (format === EReadingFormat.NEXTGEN) return 'nextgen'
  return format === EReadingFormat.HTML_BUNDLE ? 'htmlBundle' : 'replica'
}
