import {type ComponentType, useLayoutEffect, useState} from 'react'

import {ErrorBoundary} from '#/ui/widgets/ErrorBoundary'

type Load<Props> = () => Promise<{default: ComponentType<Props>}>
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
export type LoadComponent = Load<any>

const components = new Map<LoadComponent, ComponentType<object>>()

export interface FailureProps {
  /** True if the code could not be fetched, false if rendering failed. */
  isMissing: boolean
  /** Fetches the code again. */
  fetchCode: () => Promise<unknown>
  /** Renders the component again. */
  renderAgain: () => void
}

/**
 * Loads the code of a component when it is first rendered. Returns the same component for the same `load`. If loading or
 * rendering fails, `Failure` is rendered in its place, if there is one. The rest of the screen keeps working.
 */
export function lazyComponent<Props extends object>(load: Load<Props>, Failure?: ComponentType<FailureProps>) {
  const component = components.get(load) ?? createLazyComponent(load, Failure)
  components.set(load, component)
  return component as ComponentType<Props>
}

function createLazyComponent(load: LoadComponent, Failure?: ComponentType<FailureProps>) {
  const Loaded = createLoadingComponent(load)
  const renderError = (error: unknown, renderAgain: () => void) =>
    Failure && <Failure isMissing={error instanceof MissingCode} fetchCode={load} renderAgain={renderAgain} />
  return function LazyComponent(props: object) {
    // After an error, the boundary renders the component again if the value of a prop changes.
    return (
      <ErrorBoundary resetProps={props} renderError={renderError}>
        <Loaded {...props} />
      </ErrorBoundary>
    )
  }
}

class MissingCode extends Error {}

/** Replaces `React.lazy`, which shows loaded components up to 300 ms late and never retries after a failure. */
function createLoadingComponent(load: LoadComponent) {
  let loadedComponent: ComponentType<object> | undefined
  return function Loaded(props: object) {
    const [Component, setComponent] = useState(() => loadedComponent)
    useLayoutEffect(() => {
      if (Component) return
      const showComponent = (component: ComponentType<object>) => {
        loadedComponent = component
        setComponent(() => component)
      }
      // Error boundaries only catch errors that are thrown while rendering.
      const throwWhileRendering = (error: unknown) =>
        setComponent(() => {
          throw new MissingCode(String(error), {cause: error})
        })
      load().then(({default: component}) => showComponent(component), throwWhileRendering)
    }, [Component])
    return Component ? <Component {...props} /> : null
  }
}
