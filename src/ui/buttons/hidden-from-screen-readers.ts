/** For a touch target that repeats another control: hides it from screen readers and from the Tab key. */
export const hiddenFromScreenReaders = {accessible: false, 'aria-hidden': true, tabIndex: -1} as const
