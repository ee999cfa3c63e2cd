type Members = Record<string, unknown>

/** A native module with the given members. All of its other functions do nothing. */
export const stub = <Given extends object>(members: Given = {} as Given): Given & Members =>
  new Proxy(members as Given & Members, {
    get: (known, name) => {
      if (name in known || typeof name === 'symbol' || name === 'then' || name === 'toJSON') return known[name as string]
      return name === 'getConstants' ? () => ({}) : () => undefined
    },
  })
