import type {Brandproduct, ProfileValueEntry} from '#/backend/user/user-info-state'

type Categories = {categories: {label: string; brands: {label: string; name: string}[]}[]}

/** Reads the one entry of the "Brands" profile value. */
export const parseBrandproductProfileValuesResponse = (text: string): Brandproduct[] =>
  (JSON.parse(text) as Categories).categories.flatMap(({label: category, brands}) =>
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
