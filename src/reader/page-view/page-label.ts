import {t} from '#/i18n/translate'

/** What a screen reader says of the shown pages. */
export const describePages = ([left, right]: number[], numberOfPages: number) => {
  if (left === undefined) return t('viewer.interstitials.label')
  return right === undefined
    ? t('viewer.pages.single', {currentPageNumber: left, numberOfPages})
    : t('viewer.pages.dual', {leftPageNb: left, rightPageNb: right, numberOfPages})
}
