let isOpenedByNotification = false

/**
 * Whether a tap on a push notification started the app. If so, the app follows the notification's link and ignores the launch
 * URL.
 */
export const setIsAppOpenedByNotification = (newValue: boolean) => void (isOpenedByNotification = newValue)
export const getIsAppOpenedByNotification = () => isOpenedByNotification
