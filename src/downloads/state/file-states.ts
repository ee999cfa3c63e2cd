import {type ActionCreatorWithPayload, type ActionCreatorWithoutPayload, createReducer, type Reducer} from '@reduxjs/toolkit'

import * as actions from '#/downloads/actions'
import type {AssetDownloadStates} from '#/downloads/download.types'

interface FileActions {
  start: ActionCreatorWithPayload<string>
  success: ActionCreatorWithPayload<string>
  fail: ActionCreatorWithPayload<{id: string; error: unknown}>
  unzipped?: ActionCreatorWithPayload<string>
  deleteForPublication?: ActionCreatorWithPayload<string>
  deleteOne?: ActionCreatorWithPayload<string>
  reset: ActionCreatorWithoutPayload
}

const withoutPublication = (states: AssetDownloadStates, publicationId: string) =>
  Object.fromEntries(Object.entries(states).filter(([id]) => !id.startsWith(`${publicationId}-`)))

/**
 * Creates the reducer for one map of file records. The start of a transfer replaces the file's record. A failure only adds the
 * error to it.
 */
function createFileStatesReducer({start, success, fail, unzipped, deleteForPublication, deleteOne, reset}: FileActions) {
  const reducer: Reducer<AssetDownloadStates> = createReducer({} as AssetDownloadStates, builder => {
    builder
      .addCase(start, (states, {payload}) => void (states[payload] = {isDownloaded: false}))
      .addCase(success, (states, {payload}) => void (states[payload] = {isDownloaded: true}))
      .addCase(fail, (states, {payload}) => void (states[payload.id] = {...states[payload.id], error: payload.error}))
    if (unzipped)
      builder.addCase(unzipped, (states, {payload}) => void (states[payload] = {...states[payload], isUnzipped: true}))
    if (deleteForPublication) builder.addCase(deleteForPublication, (states, {payload}) => withoutPublication(states, payload))
    if (deleteOne) builder.addCase(deleteOne, (states, {payload}) => void delete states[payload])
    builder
      // `recordFiles` contains a list of the actions above. The reducer calls itself for each of them, with the draft `states`.
      // Redux Toolkit allows this.
      .addCase(actions.recordFiles, (states, {payload: fileActions}) => fileActions.reduce(reducer, states))
      .addCase(reset, () => ({}))
      .addCase(actions.downloadReset, () => ({}))
  })
  return reducer
}

export const pagesReducer = createFileStatesReducer({
  start: actions.downloadPageStart,
  success: actions.downloadPageSuccess,
  fail: actions.downloadPageFail,
  unzipped: actions.setHTMLBundleUnzipped,
  deleteForPublication: actions.deletePagesForPublication,
  reset: actions.downloadPageReset,
})

export const contentItemsReducer = createFileStatesReducer({
  start: actions.downloadContentStart,
  success: actions.downloadContentSuccess,
  fail: actions.downloadContentFail,
  unzipped: actions.setContentUnzipped,
  deleteForPublication: actions.deleteContentForPublication,
  reset: actions.downloadContentReset,
})

export const cardsReducer = createFileStatesReducer({
  start: actions.downloadCardStart,
  success: actions.downloadCardSuccess,
  fail: actions.downloadCardFail,
  deleteForPublication: actions.deleteCardsForPublication,
  reset: actions.downloadCardReset,
})

/** The records of the reader engines: archives with the publisher's script that renders the pages. */
export const nextGenReducer = createFileStatesReducer({
  start: actions.downloadNextGenStart,
  success: actions.downloadNextGenSuccess,
  fail: actions.downloadNextGenFail,
  unzipped: actions.setNextGenUnzipped,
  deleteOne: actions.deleteNextGen,
  reset: actions.downloadNextGenReset,
})

/**
 * Stores when each cover was first missing from the publication lists. A cover that stays unlisted for a week is deleted.
 */
function markUnlistedCovers(covers: AssetDownloadStates, unlistedIds: string[], time: number) {
  const unlisted = new Set(unlistedIds)
  for (const [id, cover] of Object.entries(covers)) if (!unlisted.has(id)) delete cover.unlistedSince
  for (const id of unlisted) {
    // Some covers are on the device but have no record.
    const cover = (covers[id] ??= {})
    cover.unlistedSince ??= time
  }
}

export const publicationThumbsReducer: Reducer<AssetDownloadStates> = createReducer({} as AssetDownloadStates, builder =>
  builder
    .addCase(actions.downloadPublicationThumbSuccess, (thumbs, {payload, meta: {version}}) => {
      thumbs[payload] = {isDownloaded: true, version}
    })
    .addCase(
      actions.downloadPublicationThumbFail,
      (thumbs, {payload}) => void (thumbs[payload.id] = {...thumbs[payload.id], error: payload.error}),
    )
    .addCase(actions.deletePublicationThumbs, (thumbs, {payload}) => {
      for (const {thumbnailPublicationPageId} of payload) delete thumbs[thumbnailPublicationPageId]
    })
    .addCase(actions.markUnlistedThumbs, (thumbs, {payload, meta}) => markUnlistedCovers(thumbs, payload, meta.at))
    .addCase(actions.downloadPublicationThumbReset, () => ({}))
    .addCase(actions.downloadReset, () => ({})),
)
