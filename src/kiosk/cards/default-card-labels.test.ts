import {expect, it} from 'vitest'

import {makeIssue} from '#/catalogue/publication-lists/list-fixture'
import {defaultPublicationCard, type PublicationCardType} from '#/core/config/groups/publication-card'
import {EArchiveType} from '#/core/config/kiosk-enums'
import {EPublicationTitleFormat} from '#/core/config/reading-formats'

import {getDefaultCardLabels} from './default-card-labels'
import type {ShownPublication} from './publication-card.types'

const publication: ShownPublication = {
  ...makeIssue('1', 1).publications[10]!,
  contentPackagePublicationDate: '2024-05-06T23:30:00Z',
  publicationName: 'the Book of Walks',
}
const downloads = {type: EArchiveType.DOWNLOADED, cardType: defaultPublicationCard}
const alone = {isInMultipleFormats: false}

it.each<[string, Partial<ShownPublication>, Partial<PublicationCardType>, Parameters<typeof getDefaultCardLabels>[2], object]>([
  ['the issue date', {}, {}, alone, {first: 'Monday,', second: '6 May 2024', isFirstBold: false}],
  ['the name', {}, {primaryLabelContent: 'publicationName'}, alone, {first: 'The Book of Walks'}],
  ['no second line', {}, {showSecondaryLabel: false}, alone, {second: ''}],
  [
    'the name if another edition has the same date',
    {duplicateDate: true},
    {},
    {...alone, tab: downloads},
    {first: 'The Book of Walks', isFirstBold: true},
  ],
  ['the format', {}, {}, {isInMultipleFormats: true}, {first: 'Print Version', isFirstBold: true}],
  [
    'the date if the format has no name',
    {publicationTitleFormat: 'Scroll' as EPublicationTitleFormat},
    {},
    {isInMultipleFormats: true},
    {first: 'Monday,', isFirstBold: true},
  ],
  ['nothing for an invalid date', {contentPackagePublicationDate: 'soon'}, {}, alone, {first: '', second: ''}],
])('the label of a card shows %s', (_, more, cardType, place, labels) => {
  expect(getDefaultCardLabels({...publication, ...more}, {...defaultPublicationCard, ...cardType}, place)).toMatchObject(labels)
})
