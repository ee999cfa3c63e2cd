import {stringOrNumber} from '#/core/lenient-schema'
import type {Brandproduct, ProfileValueEntry} from '#/backend/user/user-info-state'

interface Category {
  label: string
  brands: {label: string; name: string}[]
}

const label = (value: string) => stringOrNumber<string>(value)!

/** Parses the list of newspapers. The backend sends it as JSON in the single entry of the "Brands" profile value. */
export const parseBrandproductProfileValuesResponse = (text: string): Brandproduct[] =>
  (JSON.parse(text).categories as Category[]).flatMap(category =>
    category.brands.map(brand => ({description: label(brand.label), value: brand.name, category: label(category.label)})),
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

const isCode = (value: unknown) => typeof value === 'string' && /^[a-z]+$/i.test(value)

/**
 * The response has a single entry with all titles (newspapers). One invalid title makes the whole list invalid, because it could
 * be the one that the user selected.
 */
export function parseBrandproductList(list: ProfileValueEntry[]) {
  const [entry, ...others] = list
  if (!entry || others.length) throw new Error('Fetched Brandproducts do not match the expected format')
  const titles = parseBrandproductProfileValuesResponse(entry.value)
  if (!titles.length || !titles.every(({value}) => isCode(value)))
    throw new Error('The list of titles is empty or contains an invalid code')
  return titles
}
