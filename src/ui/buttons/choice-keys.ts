/** Only browsers need these key handlers. */
export const choiceKeys = {}
