import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'
import {getScreen} from '#/core/navigation/get-screen'

/** Registers the implementations of functions that lower layers call but can't import, and the screens of all features. */
export function joinFeatures(features: Feature[]) {
  const screens = new Map(features.flatMap(feature => Object.entries(feature.screens ?? {})))
  provide(getScreen, route => screens.get(route)).register()
  for (const provision of features.flatMap(({provides = []}) => provides)) provision.register()
}
