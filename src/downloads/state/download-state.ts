import {combineReducers, type Reducer} from '@reduxjs/toolkit'

import {stateLoaded} from '#/core/store/state-loaded'
import type {DownloadState, PublicationDownloadStates} from '#/downloads/download.types'
import {confirmQueueReducer} from '#/downloads/state/confirm-queue'
import * as files from '#/downloads/state/file-states'
import {downloadPublicationsReducer} from '#/downloads/state/publication-states'

const members: Reducer<DownloadState> = combineReducers({
  publicationThumbs: files.publicationThumbsReducer,
  nextGen: files.nextGenReducer,
  pages: files.pagesReducer,
  contentItems: files.contentItemsReducer,
  cards: files.cardsReducer,
  confirmQueue: confirmQueueReducer,
  publications: downloadPublicationsReducer,
})

const stopped = (publications: PublicationDownloadStates = {}): PublicationDownloadStates =>
  Object.fromEntries(Object.entries(publications).map(([id, publication]) => [id, {...publication, isDownloading: false}]))

/** No download survives the end of the application as running. */
export const downloadReducer: Reducer<DownloadState> = (state, action) => {
  if (!stateLoaded.match(action)) return members(state, action)
  const stored = action.payload.state?.download as Partial<DownloadState> | undefined
  const defaults = members(undefined, action)
  return stored ? {...defaults, ...stored, publications: stopped(stored.publications)} : defaults
}
