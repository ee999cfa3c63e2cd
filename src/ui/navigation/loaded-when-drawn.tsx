import {type ComponentType, useLayoutEffect, useState} from 'react'

import {FailureBoundary} from '#/ui/widgets/FailureBoundary'

type Load<Props> = () => Promise<{default: ComponentType<Props>}>
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- every screen knows its own params
export type LoadComponent = Load<any>

const components = new Map<LoadComponent, ComponentType<object>>()

export interface FailureProps {
  /** It couldn't be fetched; otherwise it couldn't be drawn. */
  isMissing: boolean
  /** Fetches the code anew. */
  load: () => Promise<unknown>
  /** Draws the component anew. */
  goOn: () => void
}

/**
 * Its code is loaded when it is first drawn. Always the same component for the same `load`. Where it can't be had or drawn,
 * `Failure` stands in its place, or nothing, and all around it goes on.
 */
export function loadedWhenDrawn<Props extends object>(load: Load<Props>, Failure?: ComponentType<FailureProps>) {
  const component = components.get(load) ?? createLoadedComponent(load, Failure)
  components.set(load, component)
  return component as ComponentType<Props>
}

function createLoadedComponent(load: LoadComponent, Failure?: ComponentType<FailureProps>) {
  const Loaded = loadOnce(load)
  const renderFailure =
    Failure &&
    ((error: unknown, goOn: () => void) => <Failure isMissing={error instanceof MissingCode} load={load} goOn={goOn} />)
  return function LoadedWhenDrawn(props: object) {
    return (
      <FailureBoundary given={props} renderFailure={renderFailure}>
        <Loaded {...props} />
      </FailureBoundary>
    )
  }
}

class MissingCode extends Error {}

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
          throw new MissingCode(String(error), {cause: error})
        })
      load().then(({default: next}) => show(next), fail)
    }, [Component])
    return Component ? <Component {...props} /> : null
  }
}
