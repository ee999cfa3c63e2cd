import {listOf, plain, record} from '#/core/usable-parts'
import type {Brandproduct, ProfileValueEntry} from '#/backend/user/user-info-state'

type Brand = {label: string; name: string}
type Category = {label: string; brands?: Brand[]}

const readCategories = listOf(record<Category>({label: plain, brands: listOf(record<Brand>({label: plain, name: plain}))}))

/** Reads the one entry of the "Brands" profile value. */
export const parseBrandproductProfileValuesResponse = (text: string): Brandproduct[] =>
  readCategories(JSON.parse(text).categories)!.flatMap(({label: category, brands = []}) =>
    brands.map(({label: description, name: value}) => ({description, value, category})),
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

/** The whole list holds one entry. */
export function parseBrandproductList(list: ProfileValueEntry[]) {
  const [entry, ...others] = list
  if (!entry || others.length) throw new Error('Fetched Brandproducts do not match the expected format')
  return parseBrandproductProfileValuesResponse(entry.value)
}
