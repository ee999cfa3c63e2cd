import {stringOrNumber} from '#/core/lenient-schema'
import type {Brandproduct, ProfileValueEntry} from '#/backend/user/user-info-state'

interface Category {
  label: string
  brands: {label: string; name: string}[]
}

const toLabel = (value: string) => stringOrNumber<string>(value)!

/** Parses the list of newspapers. The backend sends it as JSON in the single entry of the "Brands" profile value. */
export const parseBrandproductProfileValuesResponse = (text: string): Brandproduct[] =>
  (JSON.parse(text).categories as Category[]).flatMap(category =>
    category.brands.map(brand => ({description: toLabel(brand.label), value: brand.name, category: toLabel(category.label)})),
  )

export function getBrandproductsByCategory(brandproducts: Brandproduct[]) {
  const categories = new Map<string, Brandproduct[]>()
  for (const brandproduct of brandproducts) {
    categories.set(brandproduct.category, [...(categories.get(brandproduct.category) ?? []), brandproduct])
  }
  return categories
}

export const getBrandproductByCodeFromCategorySortedMap = (categories: Map<string, Brandproduct[]>, code: string) =>
  [...categories.values()].flat().findLast(({value}) => value === code)

const isBrandCode = (value: unknown) => typeof value === 'string' && /^[a-z]+$/i.test(value)

/**
 * The response has a single entry with all titles (newspapers). One invalid title makes the whole list invalid, because it could
 * be the one that the user selected.
 */
export function parseBrandproductList(list: ProfileValueEntry[]) {
  const [entry, ...otherEntries] = list
  if (!entry || otherEntries.length) throw new Error('Fetched Brandproducts do not match the expected format')
  const brandproducts = parseBrandproductProfileValuesResponse(entry.value)
  if (!brandproducts.length || !brandproducts.every(({value}) => isBrandCode(value)))
    throw new Error('The list of titles is empty or contains an invalid code')
  return brandproducts
}
