import {combineReducers, type Reducer} from '@reduxjs/toolkit'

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

export const downloadSlice = defineSlice({
  name: 'download',
  reducer: members,
  stored: 'plain',
  usable,
  // No download survives the end of the application as running.
  restored: state => ({...state, publications: stopped(state.publications)}),
})
