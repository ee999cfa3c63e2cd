type AnyFunction = (...parameters: never[]) => unknown

/**
 * Lets a lower layer call code of a higher layer. The lower layer creates the seam and calls it. The higher layer implements it
 * in the `provides` of its `feature.ts`.
 */
export interface Seam<Call extends AnyFunction> {
  (...parameters: Parameters<Call>): ReturnType<Call>
  readonly seam: Source<Call>
}

/** A list to which several parts add entries, such as hosts, panes or message handlers. */
export interface Registry<Item> {
  (): readonly Item[]
  readonly seam: Source<Item>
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

/** Creates a function that another part implements. Until then, calls go to `fallback`. */
export function createSeam<Call extends AnyFunction>(name: string, fallback: Call): Seam<Call> {
  const seam = createSource<Call>(name)
  const call = (...parameters: Parameters<Call>) => (seam.values.at(-1) ?? fallback)(...parameters) as ReturnType<Call>
  return Object.assign(call, {seam})
}

export function createRegistry<Item>(name: string): Registry<Item> {
  const seam = createSource<Item>(name)
  return Object.assign(() => seam.values, {seam})
}

export interface Provision {
  join: () => void
}

/** Used in the `provides` of a feature. Tests can register the value at once. */
export const provide = <Value>({seam}: {seam: Source<Value>}, value: NoInfer<Value>): Provision => ({
  join: () => void seam.values.push(value),
})

/** Names of the seams and registries that have no value yet. */
export const getOpenSeams = () => sources.filter(({values}) => values.length === 0).map(({name}) => name)
