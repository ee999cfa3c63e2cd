import {type ComponentType, useLayoutEffect, useState} from 'react'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
export type LoadComponent = () => Promise<{default: ComponentType<any>}>

const components = new Map<LoadComponent, ComponentType<object>>()

/** Always the same component for the same `load`; its code is loaded when it is first drawn. */
export function loadedWhenDrawn<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
): ComponentType<Props> {
  const component = components.get(load) ?? createLoadedComponent(load)
  components.set(load, component)
  return component as ComponentType<Props>
}

/** React's own way to do this (`lazy`) holds back what it loaded for 300 ms. */
function createLoadedComponent(load: LoadComponent) {
  let loaded: ComponentType<object> | undefined
  return function LoadedWhenDrawn(props: object) {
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
