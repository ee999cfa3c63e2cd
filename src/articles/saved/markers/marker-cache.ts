import {create} from 'zustand'

import type {Markers} from '#/backend/articles/marker-calls'

interface ContentMarkerStore {
  /** Markers, such as bookmarks, by content reference. Contains the articles that were displayed since the edition was opened. */
  contentMarkerCache: Readonly<Partial<Record<string, Markers>>>
  setContentMarkerCache: (contentReference: string, markers: Markers) => void
  removeContentMarkerFromCache: (contentReference: string) => void
  resetContentMarkersCache: () => void
}

export const useContentMarkerStore = create<ContentMarkerStore>(set => ({
  contentMarkerCache: {},
  setContentMarkerCache: (contentReference, markers) =>
    set(({contentMarkerCache}) => ({contentMarkerCache: {...contentMarkerCache, [contentReference]: markers}})),
  removeContentMarkerFromCache: contentReference =>
    set(({contentMarkerCache: {[contentReference]: _, ...otherMarkers}}) => ({contentMarkerCache: otherMarkers})),
  resetContentMarkersCache: () => set({contentMarkerCache: {}}),
}))

export const getCachedMarkers = (contentReference: string) =>
  useContentMarkerStore.getState().contentMarkerCache[contentReference]

export const isBookmarked = (markers?: Markers) => Boolean(markers?.bookmark?.timestamp)
