import {t} from '#/i18n/translate'

/** What a screen reader says of the shown pages. */
export const describePages = ([left, right]: number[], numberOfPages: number) => {
  if (left === undefined) return t('viewer.interstitials.label')
  return right === undefined
    ? t('captions.page', {currentPageNumber: left, numberOfPages})
    : t('captions.pages', {leftPageNb: left, rightPageNb: right, numberOfPages})
}
