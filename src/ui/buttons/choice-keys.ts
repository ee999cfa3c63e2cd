/** Phones press by themselves. */
export const choiceKeys = {}
