/*
 * Holds the publication lists by download token, together with one loading flag and the last
 * error. A start action raises the flag and drops the error; success or failure lowers it, and
 * success merges the fetched list into the stored ones. Merging and deleting work on the plain
 * lists instead of Immer drafts and assign their result to `dict`. The slice adds how the state is
 * stored, read back and cleared.
 */
import {createReducer, original} from '@reduxjs/toolkit'
import isEqual from 'fast-deep-equal'

import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {readLists} from '#/catalogue/publication-lists/list-schema'
import {getUpdatedPublicationList, omitPublications} from '#/catalogue/publication-lists/merge-lists'
import {isOrbelError, OrbelError} from '#/catalogue/publication-lists/orbel-error'
import * as actions from '#/catalogue/publication-lists/publication-list-actions'
import type {ContentPackagePublicationsState} from '#/catalogue/publication-lists/publication-list-state'
import {defaultContentPackagePublicationState} from '#/catalogue/publication-lists/publication-list-state'
import {record} from '#/core/lenient-schema'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

/** The lists without the Immer proxy, which would slow down loops over thousands of editions. */
const getListsWithoutProxy = (state: ContentPackagePublicationsState) => original(state).dict

export const contentPackagePublicationsReducer = createReducer(defaultContentPackagePublicationState, builder => {
  builder
    .addCase(actions.fetchPublicationsStart, state => {
      delete state.error
      state.isLoading = true
    })
    .addCase(actions.fetchPublicationsSuccess, (state, {payload}) => {
      // Set before the comparison, so that an equal list also ends the loading state.
      state.isLoading = false
      // Replacing an equal list would only make selectors and screens update.
      if (isEqual(payload.contentPackagePublications, getListsWithoutProxy(state)[payload.downloadToken])) return
      // Also removes lists that are no longer selected, except their downloaded publications.
      state.dict = getUpdatedPublicationList(
        getListsWithoutProxy(state),
        payload.contentPackagePublications,
        payload.downloadToken,
        payload.currentSelectedDownloadTokens,
        payload.downloadedPublications,
      )
    })
    .addCase(actions.fetchPublicationsFail, (state, {payload: error}) => {
      state.isLoading = false
      // The payload must be an error or a description of one, because the constructor throws for
      // other values. An existing `OrbelError` keeps its identity and source.
      state.error = isOrbelError(error) ? error : new OrbelError(error)
    })
    .addCase(actions.deletePublicationFromDict, (state, {payload: identifier}) => {
      // If the publication isn't in the lists, the same object is assigned back. Immer treats this
      // as no change and returns the old state.
      state.dict = omitPublications(getListsWithoutProxy(state), [identifier])
    })
    .addCase(actions.deletePublicationsFromDict, (state, {payload: identifiers}) => {
      state.dict = omitPublications(getListsWithoutProxy(state), identifiers)
    })
})

export const contentPackagePublicationsSlice = defineSlice({
  name: 'contentPackagePublications',
  reducer: contentPackagePublicationsReducer,
  stored: 'unencrypted',
  parseStored: record({dict: readLists}),
  clearedBy: [actions.contentPackagePublicationsReset, changeBrandproduct, reset, switchEnvironments],
})
