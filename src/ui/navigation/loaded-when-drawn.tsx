import {type ComponentType, useLayoutEffect, useState} from 'react'

import {FailureBoundary} from '#/ui/widgets/FailureBoundary'
import {ScreenFailure} from '#/ui/widgets/ScreenFailure'

type Load<Props> = () => Promise<{default: ComponentType<Props>}>
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
export type LoadComponent = Load<any>

const components = new Map<LoadComponent, ComponentType<object>>()

/**
 * A part of a screen, or what stands beside the screens: its code is loaded when it is first drawn. Always the same
 * component for the same `load`. Where it can't be had or drawn there is nothing, and all around it goes on.
 */
export const loadedWhenDrawn = <Props extends object>(load: Load<Props>) => findComponent(load)

/** The same for a whole screen, which says that it failed and lets the reader try again. */
export const loadedScreen = <Props extends object>(load: Load<Props>) => findComponent(load, ScreenFailure)

function findComponent<Props extends object>(load: Load<Props>, Failure?: typeof ScreenFailure) {
  const component = components.get(load) ?? createLoadedComponent(load, Failure)
  components.set(load, component)
  return component as ComponentType<Props>
}

function createLoadedComponent(load: LoadComponent, Failure?: typeof ScreenFailure) {
  const Loaded = loadOnce(load)
  return function LoadedWhenDrawn(props: object) {
    return (
      <FailureBoundary given={props} renderFailure={Failure && (goOn => <Failure load={load} goOn={goOn} />)}>
        <Loaded {...props} />
      </FailureBoundary>
    )
  }
}

/** React's own way to do this (`lazy`) holds back what it loaded for 300 ms, and never forgets a failure. */
function loadOnce(load: LoadComponent) {
  let loaded: ComponentType<object> | undefined
  return function Loaded(props: object) {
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
