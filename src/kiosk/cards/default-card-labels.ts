import {useSelector} from 'react-redux'

import {getPublicationsDownloadedInMultipleFormats} from '#/catalogue/downloaded-formats'
import {getPublicationIdentifierKey} from '#/catalogue/publication-identity'
import {selectPublicationsByArchiveTabIndex} from '#/catalogue/publication-lists/archive-selectors'
import {createDeepEqualSelector} from '#/catalogue/publication-lists/deep-equal-selector'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {config} from '#/core/config/config'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import type {PublicationCardType} from '#/core/config/groups/publication-card'
import {EArchiveType} from '#/core/config/kiosk-enums'
import type {WithDownloads} from '#/downloads/download.types'
import {isHtmlBundle, isNextGen, isReplica} from '#/downloads/state/predicates'
import {selectFullyDownloadedPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {t} from '#/i18n/translate'
import {useArchiveStore} from '#/kiosk/archive/archive-store'
import {getArchiveTabConfigByIndex} from '#/kiosk/archive/archive-tabs'

import {capitalizeFirstLetter, formatPublicationDate} from './card-dates'
import type {ShownPublication} from './publication-card.types'

type State = CatalogueState & WithDownloads

/** Returns the keys of the editions in an archive tab that are on the device in several reading formats. */
const selectKeysInMultipleFormats = createDeepEqualSelector(
  [
    (state: State) => selectFullyDownloadedPublicationIdentifiers(state),
    (state: State, tabIndex: number) =>
      getArchiveTabConfigByIndex(tabIndex) ? selectPublicationsByArchiveTabIndex(state, tabIndex) : [],
  ],
  getPublicationsDownloadedInMultipleFormats,
)

const formatNames = [
  {isFormat: isReplica, key: 'replica'},
  {isFormat: isNextGen, key: 'nextgen'},
  {isFormat: isHtmlBundle, key: 'htmlBundle'},
]

function getFormatName(publication: ShownPublication) {
  const key = formatNames.find(({isFormat}) => isFormat(publication))?.key
  return key && t(`settings.display.content.preferredReadingFormat.${key}.title`)
}

interface LabelContext {
  /** The selected archive tab. In the "downloaded" tab, editions with the same date are labelled with their names. */
  tab?: ArchiveTabConfig
  isInMultipleFormats: boolean
}

/**
 * Returns the two lines of text beside a cover: a weekday or a name, and the date. If another edition can be confused with this
 * one, the first line is bold and contains the name or the reading format.
 */
export function getDefaultCardLabels(publication: ShownPublication, cardType: PublicationCardType, context: LabelContext) {
  const hasAmbiguousDate = context.tab?.type === EArchiveType.DOWNLOADED && Boolean(publication.duplicateDate)
  const {cpFooterFirstLineDateFormat, cpFooterSecondLineDateFormat} = config.dateFormatting

  const getFirstLine = () => {
    const formatName = context.isInMultipleFormats && getFormatName(publication)
    if (formatName) return formatName
    if (cardType.primaryLabelContent === 'publicationName' || hasAmbiguousDate) return publication.publicationName
    return cardType.primaryLabelContent === 'dayOfTheWeek' ? formatPublicationDate(publication, cpFooterFirstLineDateFormat) : ''
  }
  return {
    first: capitalizeFirstLetter(getFirstLine() ?? ''),
    second: cardType.showSecondaryLabel ? formatPublicationDate(publication, cpFooterSecondLineDateFormat) : '',
    isFirstBold: context.isInMultipleFormats || hasAmbiguousDate,
  }
}

export function useDefaultCardLabels(publication: ShownPublication, cardType: PublicationCardType) {
  const tabIndex = useArchiveStore(({currentActiveTabIndex}) => currentActiveTabIndex)
  const isInMultipleFormats = useSelector((state: State) =>
    selectKeysInMultipleFormats(state, tabIndex).has(getPublicationIdentifierKey(publication)),
  )
  return getDefaultCardLabels(publication, cardType, {tab: getArchiveTabConfigByIndex(tabIndex), isInMultipleFormats})
}
