import type {ComponentType} from 'react'

import {features} from '#/app/features'
import {getScreen} from '#/core/navigation/get-screen'
import {lazyScreen} from '#/ui/navigation/lazy-screen'

import {MissingScreen} from './MissingScreen'

/** All full-screen routes, by route name. */
export const fullScreenRoutes = features.flatMap(({screens = {}}) => Object.entries(screens).filter(([, {isFull}]) => isFull))

export function getScreenComponent(route: string): ComponentType<object> {
  const load = getScreen(route)?.load
  return load ? lazyScreen(load) : MissingScreen
}
