type AnyFunction = (...parameters: never[]) => unknown

/**
 * Where lower code causes something higher up: the lower side calls it, the higher side provides what it does, in the
 * `provides` of its `feature.ts`.
 */
export interface Seam<Call extends AnyFunction> {
  (...parameters: Parameters<Call>): ReturnType<Call>
  readonly seam: Source<Call>
}

/** Things of one kind that several parts bring: hosts, panes, handlers of messages. */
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

/** A call that one part answers; `fallback` holds until it does. */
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

/** For the `provides` of a feature. In a test, `provide(…).join()` does it at once. */
export const provide = <Value>({seam}: {seam: Source<Value>}, value: NoInfer<Value>): Provision => ({
  join: () => void seam.values.push(value),
})

/** What nobody provides. */
export const getOpenSeams = () => sources.filter(({values}) => values.length === 0).map(({name}) => name)
