let opened = false

/** Whether a tap on a push notification started the app. Its handler does the navigation then. */
export const setIsAppOpenedByNotification = (next: boolean) => void (opened = next)
export const getIsAppOpenedByNotification = () => opened
