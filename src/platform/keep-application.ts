/** Phones have the application; a browser has to keep it, so that it starts without a connection. */
export const keepApplication = () => undefined
