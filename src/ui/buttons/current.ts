/** Marks the item that is shown or played. Native platforms have no `aria-current`, so it is "selected" there. */
export const current = (isCurrent: boolean) => ({'aria-current': isCurrent, accessibilityState: {selected: isCurrent}})
