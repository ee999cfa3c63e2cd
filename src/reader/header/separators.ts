export type SeparatorPosition = 'left' | 'right' | 'both'

/** Returns on which sides an item of the header needs a separator. */
export function getSeparatorByIndex(index: number, count: number): SeparatorPosition | undefined {
  if (count === 1) return undefined
  if (index === 0) return 'right'
  return index === count - 1 ? 'left' : 'both'
}

const isLogoOrDate = (key?: string) => key === 'logo' || key === 'date' || key === 'dateFirstPage'

/**
 * Like `getSeparatorByIndex`, but for a date that is displayed only on the first page. The date has no separator next to another
 * date, or next to the logo, which is hidden on the first page.
 */
export function getFirstPageDateSeparator(items: string[], index: number): SeparatorPosition | undefined {
  const count = items.length
  if (count === 2) {
    const isBeforeButton = index === 0 && !isLogoOrDate(items[1])
    return isBeforeButton ? 'right' : 'left'
  }
  if (count !== 3) return getSeparatorByIndex(index, count)
  if (index === 2) return 'left'
  if (index === 0) return isLogoOrDate(items[1]) && isLogoOrDate(items[2]) ? undefined : 'right'
  const [isAfterLogoOrDate, isBeforeLogoOrDate] = [isLogoOrDate(items[0]), isLogoOrDate(items[2])]
  if (isAfterLogoOrDate && isBeforeLogoOrDate) return undefined
  if (isAfterLogoOrDate) return 'right'
  return isBeforeLogoOrDate ? 'left' : 'both'
}
