/** Tells screen readers which item of a list is open or playing: `aria-current` in browsers, the state "selected" on phones. */
export const getCurrentItemProps = (isCurrent: boolean) => ({
  'aria-current': isCurrent,
  accessibilityState: {selected: isCurrent},
})
