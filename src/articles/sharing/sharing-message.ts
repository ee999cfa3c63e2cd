import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import {formatDateWithLocale} from '#/i18n/dates'
import {t} from '#/i18n/translate'

interface SharedArticle {
  type: 'article'
  articleTitle?: string
  articleCategory?: string
}

interface SharedPage {
  type: 'pdf'
  pageCategory?: string
}

/** Creates the subject line and the text with which an article or a page is shared. */
export function createSharingMessage({
  type,
  manifest,
  ...titleAndCategory
}: (SharedArticle | SharedPage) & {manifest: Pick<AManifest, 'publicationDateTimezoneAgnostic'>}) {
  const keyPrefix = type === 'article' ? 'sharing.article' : 'sharing.pdf'
  const {mainPublicationDateFormat} = config.dateFormatting
  const parameters = {
    clientName: config.appName,
    editionDate:
      formatDateWithLocale(manifest.publicationDateTimezoneAgnostic, mainPublicationDateFormat, /* capitalise */ true) ?? '',
    articleTitle: '',
    articleCategory: '',
    pageCategory: '',
    ...omitUndefined(titleAndCategory),
  }
  return {
    subject: removeEmptyPunctuation(t(`${keyPrefix}.subject`, parameters)),
    message: removeEmptyPunctuation(t(`${keyPrefix}.message`, parameters)),
  }
}

const omitUndefined = (values: object) => Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined))

/** Removes the punctuation that remains around placeholders without a value. */
const removeEmptyPunctuation = (text: string) =>
  text.replace(/,\s*,/g, ',').replace(/,\s*$/, '').replace(/:\s*,/g, ':').replace(/\s+/g, ' ').trim()
