import {combineReducers, type Reducer} from '@reduxjs/toolkit'

import {getIdentifierBeforeDash} from '#/catalogue/publication-identity'
import {layOver} from '#/core/store/lay-over'
import {defineSlice} from '#/core/store/slice'
import {mapOf, record} from '#/core/usable-parts'
import type {DownloadState} from '#/downloads/download.types'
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
 * A download counts the files that this window has fetched, and ends by its own actions: what another window does to the
 * same edition must not change that. Only that the edition is whole holds for both.
 */
function keepRunning(merged: DownloadState, ours: DownloadState): DownloadState {
  const running = Object.entries(ours.publications).filter(([, {isDownloading}]) => isDownloading)
  if (!running.length) return merged
  const publications = {...merged.publications}
  for (const [id, own] of running) publications[id] = publications[id]?.isDownloaded ? layOver(publications[id], own) : own

  const ids = running.map(([id]) => id)
  const isOfRunning = ([file]: [string, unknown]) => ids.includes(getIdentifierBeforeDash(file))
  const withOwn = (map: 'pages' | 'contentItems' | 'cards') => ({
    ...merged[map],
    ...Object.fromEntries(Object.entries(ours[map]).filter(isOfRunning)),
  })
  return {...merged, publications, pages: withOwn('pages'), contentItems: withOwn('contentItems'), cards: withOwn('cards')}
}

export const downloadSlice = defineSlice({
  name: 'download',
  reducer: members,
  stored: 'plain',
  usable,
  // No download survives the end of the application as running.
  restored: state => ({...state, publications: stopped(state.publications)}),
  keepOwn: keepRunning,
})
