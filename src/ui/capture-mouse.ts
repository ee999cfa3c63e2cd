/** Only browsers need this handler. */
export const captureMouse = {}
