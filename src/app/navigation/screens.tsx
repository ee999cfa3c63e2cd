import {type ComponentType, lazy, Suspense} from 'react'

import {features} from '#/app/features'
import type {Screen} from '#/core/feature'

import {MissingScreen} from './MissingScreen'

const registered: Record<string, Screen> = Object.assign({}, ...features.map(({screens}) => screens))

export const isRegistered = (route: string) => route in registered
export const getScreenId = (route: string) => registered[route]?.getId

const components = new Map<string, ComponentType>()

/** The component of a route, always the same one; its code is loaded when it is first drawn. */
export function screenOf(route: string): ComponentType {
  const known = components.get(route)
  if (known) return known
  const screen = registered[route]
  const Loaded = screen ? lazy(screen.load) : MissingScreen
  const Component = (props: object) => (
    <Suspense>
      <Loaded {...props} />
    </Suspense>
  )
  components.set(route, Component)
  return Component
}
