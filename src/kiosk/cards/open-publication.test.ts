import {afterEach, beforeEach, expect, it, vi} from 'vitest'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {dropCachedEdition, getCachedEdition} from '#/catalogue/open-edition/edition-cache'
import {makeIssue, makeState, REGION} from '#/catalogue/publication-lists/list-fixture'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {type StateStore, Store} from '#/core/store/store'
import type {PublicationDownloadState} from '#/downloads/download.types'
import {selectNow} from '#/downloads/state/select-now'
import {alertQueue} from '#/platform/alert-queue'
import {announced} from '#/platform/announce-for-accessibility.node'

import {selectDownloadStatus} from './download-status'
import {cancelDownload, openPublication, getOpenHandlers} from './open-publication'

const issue = makeIssue('1', 1, {version: 3})
const publication = issue.publications[10] as PublicationRecord
const id = {downloadToken: REGION, contentPackageId: '1', publicationId: '10'}
const openRequest = expect.anything()
const show = {type: 'SHOW_PUB', payload: id, meta: {openRequest}}
const download = {type: 'ADD_PUB_TO_QUEUE', payload: {id, openRequest, openAfterDownloading: true, downloadType: 'Manual'}}

const dispatch = vi.fn(async () => undefined)
const report = vi.spyOn(AnalyticsBaseManager, 'receivedEvent')

function putOnDevice(state: PublicationDownloadState | undefined) {
  const getState = () => ({...makeState([issue]), settings: {}, download: {publications: state ? {10: state} : {}}})
  Store.init({getState, dispatch, subscribe: () => () => {}} as unknown as StateStore, {flush: async () => undefined})
}

/** Sets the download state of an edition and presses its card. */
function press(state: PublicationDownloadState | undefined) {
  putOnDevice(state)
  openPublication(publication)
}

beforeEach(() => void (config.kiosk.showEditionVersionUpdate = true))
afterEach(() => {
  vi.clearAllMocks()
  announced.length = 0
})

it.each([
  {what: 'a new edition', state: undefined, interactionType: 'download', news: 1},
  {what: 'an edition that is being downloaded', state: {isDownloading: true}, interactionType: 'download', news: 1},
  {what: 'a downloaded edition', state: {isDownloaded: true, version: 3}, interactionType: 'open', news: 0},
  {
    what: 'a downloaded edition whose lost files are requested again',
    state: {isDownloaded: true, isDownloading: true, version: 3},
    interactionType: 'open',
    news: 0,
  },
  {what: 'a downloaded edition of unknown version', state: {isDownloaded: true}, interactionType: 'open', news: 0},
])('pressing $what reports "$interactionType" and opens the edition', ({state, interactionType, news}) => {
  press(state)
  // Only downloads are announced to screen readers.
  expect(announced.filter(text => text.startsWith('Downloading '))).toHaveLength(news)
  expect(report.mock.calls).toEqual([['CLICKED_DOWNLOAD_AND_OPEN_EDITION', {publicationMetadata: publication, interactionType}]])
  expect(dispatch.mock.calls).toEqual([[show]])
})

it.each([
  {choice: 'Open current version', event: 'CLICKED_DISMISS_UPDATE_EDITION', action: show},
  {choice: 'Update to latest version', event: 'CLICKED_UPDATE_EDITION', action: download},
])('offers to update an outdated edition, and handles the answer "$choice"', ({choice, event, action}) => {
  press({isDownloaded: true, version: 2})
  expect(report.mock.lastCall?.[1]).toMatchObject({interactionType: 'update'})
  expect(dispatch).not.toHaveBeenCalled()

  const alert = alertQueue.getFirst()!
  alertQueue.press(
    alert,
    alert.buttons.find(({text}) => text === choice)!,
  )
  expect(report.mock.lastCall).toEqual([
    event,
    {...id, isPreview: false, downloadType: 'Manual', isUpdate: true, publicationMetadata: publication},
  ])
  expect(dispatch.mock.calls).toEqual([[action]])
})

it('a card shows that an update was requested, even while another edition is being downloaded', () => {
  putOnDevice({isDownloaded: true, isDownloading: true, version: 2})
  expect(selectNow(selectDownloadStatus(id))).toBe('downloading')
})

it('offers no updates if they are disabled in the configuration', () => {
  config.kiosk.showEditionVersionUpdate = false
  press({isDownloaded: true, version: 2})
  expect(dispatch.mock.calls).toEqual([[show]])
})

it.each([
  {what: 'on the device', state: {isDownloaded: true}, isRead: true},
  {what: 'that is being downloaded', state: {isDownloading: true}, isRead: false},
])('preloads an edition $what as soon as the user touches its card: $isRead', ({state, isRead}) => {
  putOnDevice(state)
  getOpenHandlers(publication).onPressIn()
  expect(Boolean(getCachedEdition('10'))).toBe(isRead)
  expect(dispatch).not.toHaveBeenCalled()
  dropCachedEdition('10')
})

it('can cancel a download that was started before the user changed the region', () => {
  putOnDevice({isDownloading: true, downloadToken: 'ELSEWHERE', contentPackageId: '1'})
  cancelDownload(id)
  expect(dispatch.mock.calls).toEqual([[{type: 'CANCEL_PUB_FROM_QUEUE', payload: {...id, downloadToken: 'ELSEWHERE'}}]])
})
