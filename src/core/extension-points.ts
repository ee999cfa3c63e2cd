type AnyFunction = (...parameters: never[]) => unknown

/**
 * Lets a lower layer call code of a higher layer. The lower layer creates the extension point and calls it like a function. The
 * higher layer implements it in the `provides` of its `feature.ts`.
 */
export interface ExtensionPoint<Call extends AnyFunction> {
  (...parameters: Parameters<Call>): ReturnType<Call>
  readonly source: Source<Call>
}

/** A list to which several features add entries, such as settings screens or message handlers. */
export interface Registry<Item> {
  (): readonly Item[]
  readonly source: Source<Item>
}

interface Source<Value> {
  name: string
  values: Value[]
}

const sources: Source<never>[] = []

function createSource<Value>(name: string): Source<Value> {
  const source: Source<Value> = {name, values: []}
  sources.push(source as Source<never>)
  return source
}

/** Creates a function that a higher layer implements with `provide`. Until then, calls run `fallback`. */
export function createExtensionPoint<Call extends AnyFunction>(name: string, fallback: Call): ExtensionPoint<Call> {
  const source = createSource<Call>(name)
  const callImplementation = (...parameters: Parameters<Call>) =>
    (source.values.at(-1) ?? fallback)(...parameters) as ReturnType<Call>
  return Object.assign(callImplementation, {source})
}

export function createRegistry<Item>(name: string): Registry<Item> {
  const source = createSource<Item>(name)
  return Object.assign(() => source.values, {source})
}

export interface Provision {
  register: () => void
}

/** Creates an entry for the `provides` of a feature. Tests call `register()` on it directly. */
export const provide = <Value>({source}: {source: Source<Value>}, value: NoInfer<Value>): Provision => ({
  register: () => void source.values.push(value),
})

/** Names of the extension points and registries that have no value yet. */
export const getUnimplementedPoints = () => sources.filter(({values}) => values.length === 0).map(({name}) => name)
