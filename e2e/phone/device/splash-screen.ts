/** The splash screen is shown until the app hides it. */
export const splashScreen = {isShown: true}
