/**
 * Options for all stacks. From iOS 26 on, a horizontal swipe over a list or a page would otherwise go back to the previous
 * screen.
 */
export const stackOptions = {headerShown: false, fullScreenGestureEnabled: false}
