/** Phones have no page around the application. */
export {}
