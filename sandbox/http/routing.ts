import type {Handler, Routes} from './handler'

interface Route {
  method: string
  pattern: RegExp
  answer: Handler
}

/**
 * Converts a route's path to a regular expression. Placeholders in braces match any text, all other characters only themselves.
 */
function toPattern(path: string) {
  const parts = path.split(/(\{\w+\*?\})/).map(part => {
    const placeholder = /^\{(\w+)(\*?)\}$/.exec(part)
    if (!placeholder) return part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
    return `(?<${placeholder[1]}>${placeholder[2] ? '.+' : '[^/]+'})`
  })
  return new RegExp(`^${parts.join('')}$`)
}

export function createRouter(...groups: Routes[]) {
  const routes: Route[] = groups.flatMap(group =>
    Object.entries(group).map(([key, answer]) => {
      const [method = '', path = ''] = key.split(' ')
      return {method, pattern: toPattern(path), answer}
    }),
  )
  return {
    find(method: string, path: string) {
      for (const route of routes) {
        const match = route.method === method && route.pattern.exec(path)
        if (match) return {answer: route.answer, params: {...match.groups}}
      }
      return undefined
    },
    methodsOf: (path: string) => routes.filter(route => route.pattern.test(path)).map(route => route.method),
  }
}
