import {t} from '#/i18n/translate'

import type {PageStory} from './page-view.types'

/** What a screen reader says of the shown pages. */
export const describePages = ([left, right]: number[], numberOfPages: number) => {
  if (left === undefined) return t('viewer.interstitials.label')
  return right === undefined
    ? t('captions.page', {currentPageNumber: left, numberOfPages})
    : t('captions.pages', {leftPageNb: left, rightPageNb: right, numberOfPages})
}

/** Said when a page has been turned: where one is, and what stands there first. */
export const describeTurn = (label: string, [first]: PageStory[]) => (first ? `${label}. ${first.title}` : label)
