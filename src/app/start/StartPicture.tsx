/** Phones show their own picture until the application draws. */
export const StartPicture = () => null
