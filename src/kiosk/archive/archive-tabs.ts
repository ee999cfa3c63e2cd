import isEqual from 'fast-deep-equal'

import {type ArchiveCategory, getArchiveTabs} from '#/catalogue/publication-lists/archive-selectors'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'

export const getArchiveTabConfigByIndex = (tabIndex: number): ArchiveTabConfig | undefined => getArchiveTabs()[tabIndex]

/** A tab without a filter takes every category of its type. */
const belongsTo = ({key, publicationTitlePosition}: ArchiveCategory, tab: ArchiveTabConfig) =>
  key === tab.type &&
  (!tab.publicationTitlePosition || isEqual(publicationTitlePosition?.values, tab.publicationTitlePosition.values))

export const getArchiveTabIndexFromArchiveCategory = (category?: ArchiveCategory) =>
  category && getArchiveTabs().findIndex(tab => belongsTo(category, tab))
