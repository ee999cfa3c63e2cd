import {combineReducers, type Reducer} from '@reduxjs/toolkit'
import isEqual from 'fast-deep-equal'

import {getIdentifierBeforeDash} from '#/catalogue/publication-identity'
import {mapOf, record} from '#/core/lenient-schema'
import {mergeObjects} from '#/core/store/merge-objects'
import {defineSlice} from '#/core/store/slice'
import type {AssetDownloadStates, DownloadState, PublicationDownloadState} from '#/downloads/download.types'
import {confirmQueueReducer} from '#/downloads/state/confirm-queue'
import * as files from '#/downloads/state/file-states'
import {downloadPublicationsReducer, stopped} from '#/downloads/state/publication-states'

const members: Reducer<DownloadState> = combineReducers({
  publicationThumbs: files.publicationThumbsReducer,
  nextGen: files.nextGenReducer,
  pages: files.pagesReducer,
  contentItems: files.contentItemsReducer,
  cards: files.cardsReducer,
  confirmQueue: confirmQueueReducer,
  publications: downloadPublicationsReducer,
})

const byId = mapOf(record())

const usable = record<DownloadState>({
  publicationThumbs: byId,
  nextGen: byId,
  pages: byId,
  contentItems: byId,
  cards: byId,
  confirmQueue: record({queue: mapOf(record()), downloadsInProgress: mapOf(record())}),
  publications: mapOf(record()),
})

/**
 * Called when the state of another window is merged. Keeps this window's records of its running downloads, because they count the
 * files that this window has fetched. The other window's record is merged only if it marks the edition as complete.
 */
function keepRunning(merged: DownloadState, current: DownloadState): DownloadState {
  const running = Object.entries(current.publications).filter(([, {isDownloading}]) => isDownloading)
  if (!running.length) return merged
  const publications = {...merged.publications}
  for (const [id, own] of running) publications[id] = publications[id]?.isDownloaded ? mergeObjects(publications[id], own) : own

  const ids = running.map(([id]) => id)
  const isOfRunning = ([file]: [string, unknown]) => ids.includes(getIdentifierBeforeDash(file))
  const withOwn = (map: 'pages' | 'contentItems' | 'cards') => ({
    ...merged[map],
    ...Object.fromEntries(Object.entries(current[map]).filter(isOfRunning)),
  })
  return {...merged, publications, pages: withOwn('pages'), contentItems: withOwn('contentItems'), cards: withOwn('cards')}
}

const sizeOf = (states: object) => Object.keys(states).length

const maps = ['publicationThumbs', 'nextGen', 'pages', 'contentItems', 'cards'] as const

const countUnpacked = (states: AssetDownloadStates) => Object.values(states).filter(({isUnzipped}) => isUnzipped).length

/**
 * Whether only the records and the count of received files have changed. These changes needn't be persisted immediately, because
 * the files are found again after a restart (`files-of-previous-run.ts`). Unpacked reader engines and bundles are persisted
 * immediately, because only their records show that they are complete. Archives of articles are small enough to be fetched again.
 */
function hasOnlyReceivedFiles(before: DownloadState, now: DownloadState) {
  const isCountAlone = ([id, state]: [string, PublicationDownloadState]) =>
    state === before.publications[id] || isEqual({...state, received: 0}, {...before.publications[id], received: 0})
  return (
    maps.every(map => sizeOf(now[map]) >= sizeOf(before[map])) &&
    (['nextGen', 'pages'] as const).every(
      map => now[map] === before[map] || countUnpacked(now[map]) === countUnpacked(before[map]),
    ) &&
    now.confirmQueue === before.confirmQueue &&
    sizeOf(now.publications) === sizeOf(before.publications) &&
    Object.entries(now.publications).every(isCountAlone)
  )
}

export const downloadSlice = defineSlice({
  name: 'download',
  reducer: members,
  stored: 'plain',
  usable,
  // No download is running after a restart.
  restored: state => ({...state, publications: stopped(state.publications)}),
  afterMerge: keepRunning,
  mayWait: hasOnlyReceivedFiles,
})
