import {createAction, createReducer, createSelector} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

interface DiscoveryState {
  /** Features whose introduction this user has already seen. */
  seen: string[]
}

export interface WithDiscovery {
  discovery: DiscoveryState
}

export const setDiscoveriesSeen = createAction<string[]>('SET_DISCOVERIES_SEEN')
export const resetDiscoveries = createAction('RESET_ALL_DISCOVERY')

/** New users see no introductions: all current features count as seen. */
export const defaultDiscoveryState: DiscoveryState = {seen: config.discovery.current}

export const discoveryReducer = createReducer(defaultDiscoveryState, builder =>
  builder
    .addCase(setDiscoveriesSeen, (state, {payload}) => {
      const newIds = payload.filter(id => !state.seen.includes(id))
      return newIds.length ? {seen: [...state.seen, ...newIds]} : state
    })
    .addCase(resetDiscoveries, () => ({seen: []})),
)

export const discoverySlice = defineSlice({
  name: 'discovery',
  reducer: discoveryReducer,
  stored: 'unencrypted',
  clearedBy: [reset],
})

export const selectUnseenDiscoveries = createSelector([({discovery}: WithDiscovery) => discovery.seen], seen =>
  config.discovery.current.filter(id => !seen.includes(id)),
)
