/** For all stacks. Screens have lists and pages that slide: from iOS 26 on, a swipe over one would go back. */
export const stackOptions = {headerShown: false, fullScreenGestureEnabled: false}
