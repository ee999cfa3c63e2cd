import type {Translations} from '#/i18n/translations'

/** Lays a partial table over another: records merge name by name, a text replaces whatever was there. */
export function layOver(table: Translations, layer?: Translations): Translations {
  if (!layer) return table
  const result: Record<string, string | Translations> = {...table}
  for (const [name, value] of Object.entries(layer)) {
    const earlier = result[name]
    result[name] = typeof value === 'object' && typeof earlier === 'object' ? layOver(earlier, value) : value
  }
  return result
}
