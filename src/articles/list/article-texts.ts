import {config} from '#/core/config/config'
import {formatDateWithLocale, getDateFromIsoString} from '#/i18n/dates'
import {t} from '#/i18n/translate'

const {savedCard, dateFormatting} = config
const DATE_FORMAT = dateFormatting.mainPublicationDateFormat || dateFormatting.cpFooterSecondLineDateFormat

const toText = (value: unknown) => (typeof value === 'object' ? '' : String(value ?? ''))

/** Content ids are unique only within an edition. */
export const getRowKey = ({publicationId, contentId}: Record<'publicationId' | 'contentId', unknown>) =>
  `${toText(publicationId)}-${toText(contentId)}`

/** The texts of a row. The configuration defines which properties of the article they come from. */
export function getArticleTexts(article: Record<string, unknown>) {
  const isoDate = toText(article[savedCard.date])
  const date = isoDate && formatDateWithLocale(getDateFromIsoString(isoDate), DATE_FORMAT)
  const fallbackTitle = date ? `${t('bookmarkCenter.articleFrom')} ${date}` : ''
  return {
    date,
    title: toText(article[savedCard.title] ?? fallbackTitle),
    superTitle: toText(article[savedCard.superTitle]),
    introduction: toText(article[savedCard.subTitle]),
    tag: toText(article[savedCard.tag]),
  }
}
