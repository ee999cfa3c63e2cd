import {config} from '#/core/config/config'
import {EPublicationTitleFormat, EReadingFormat} from '#/core/reading-formats'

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

const formats = new Map<string, EReadingFormat>([
  [EPublicationTitleFormat.REPLICA.toLowerCase(), EReadingFormat.REPLICA],
  [EPublicationTitleFormat.NEXTGEN.toLowerCase(), EReadingFormat.NEXTGEN],
  [EPublicationTitleFormat.HTML_BUNDLE.toLowerCase(), EReadingFormat.HTML_BUNDLE],
])

/** Takes a catalogue's title format in any letter case. */
export function preferredReadingFormatForPublicationTitleFormat(titleFormat: string) {
  const format = formats.get(titleFormat.toLowerCase())
  if (!format) throw new Error(`Attempting to match unexpected reading format: ${titleFormat}`)
  return format
}
