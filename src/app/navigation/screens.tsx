import {type ComponentType, useLayoutEffect, useState} from 'react'

import {features} from '#/app/features'
import type {Screen} from '#/core/feature'
import {getScreen} from '#/core/navigation/screen-of'

import {MissingScreen} from './MissingScreen'

/** Every screen that covers all others, by route name. */
export const fullScreens = features.flatMap(({screens = {}}) => Object.entries(screens).filter(([, {isFull}]) => isFull))

const components = new Map<Screen['load'], ComponentType<object>>()

/** The component of a route, always the same one; its code is loaded when it is first drawn. */
export function screenOf(route: string): ComponentType<object> {
  const load = getScreen(route)?.load
  if (!load) return MissingScreen
  const component = components.get(load) ?? loadedWhenDrawn(load)
  components.set(load, component)
  return component
}

/** React's own way to do this (`lazy`) holds back what it loaded for 300 ms. */
function loadedWhenDrawn(load: Screen['load']) {
  let loaded: ComponentType<object> | undefined
  return function LoadedScreen(props: object) {
    const [Component, setComponent] = useState(() => loaded)
    useLayoutEffect(() => {
      if (Component) return
      const show = (next: ComponentType<object>) => setComponent(() => (loaded = next))
      const fail = (error: unknown) =>
        setComponent(() => {
          throw error
        })
      load().then(({default: next}) => show(next), fail)
    }, [Component])
    return Component ? <Component {...props} /> : null
  }
}
