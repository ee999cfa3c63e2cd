/** Only browsers need these key handlers. */
export const keyPressHandlers = {}
