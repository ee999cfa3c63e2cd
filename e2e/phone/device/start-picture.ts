/** The splash screen is shown until the app hides it. */
export const startPicture = {isShown: true}
