/** For what a finger can press beside a control that does the same: to keyboards and screen readers it isn't there. */
export const hiddenFromScreenReaders = {accessible: false, 'aria-hidden': true, tabIndex: -1} as const
