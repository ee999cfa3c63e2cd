/** Does nothing on phones, where the app is installed. Browsers must cache the app to start it offline. */
export const cacheApplication = () => undefined
