/**
 * Marks the item that is displayed or played for screen readers. Native platforms ignore `aria-current`, so they get the state
 * "selected" as well.
 */
export const current = (isCurrent: boolean) => ({'aria-current': isCurrent, accessibilityState: {selected: isCurrent}})
