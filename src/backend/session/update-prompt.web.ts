/** Browsers load the newest version at each start, so users never need to update the app. */
export const showUpdatePrompt = () => undefined
