import {type ComponentType, useLayoutEffect, useState} from 'react'

import {features} from '#/app/features'
import type {Screen} from '#/core/feature'

import {MissingScreen} from './MissingScreen'

const registered: Record<string, Screen> = Object.assign({}, ...features.map(({screens}) => screens))

export const isRegistered = (route: string) => route in registered
export const getScreenId = (route: string) => registered[route]?.getId
export const getScreenOptions = (route: string) => registered[route]?.options

const components = new Map<Screen['load'], ComponentType<object>>()

/** The component of a route, always the same one; its code is loaded when it is first drawn. */
export function screenOf(route: string): ComponentType<object> {
  const load = registered[route]?.load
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
