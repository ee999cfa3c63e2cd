/** The one of several that is shown or played. Phones know no such state: there it is the selected one. */
export const current = (isCurrent: boolean) => ({'aria-current': isCurrent, accessibilityState: {selected: isCurrent}})
