let opened = false

/** A push message, not the reader, started this run: its click does the navigation. */
export const setIsAppOpenedByNotification = (next: boolean) => void (opened = next)
export const getIsAppOpenedByNotification = () => opened
