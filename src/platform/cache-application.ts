/** Phones have the app installed. Browsers must cache it to start offline. */
export const cacheApplication = () => undefined
