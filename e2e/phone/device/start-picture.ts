/** Covers the application until that one says that it may go. */
export const startPicture = {isShown: true}
