import type {Feature} from '#/core/feature'
import {getScreen} from '#/core/navigation/screen-of'
import {provide} from '#/core/seam'

/** Connects the features to the seams that lower layers call. */
export function joinFeatures(features: Feature[]) {
  const screens = new Map(features.flatMap(feature => Object.entries(feature.screens ?? {})))
  provide(getScreen, route => screens.get(route)).join()
  for (const provision of features.flatMap(({provides = []}) => provides)) provision.join()
}
