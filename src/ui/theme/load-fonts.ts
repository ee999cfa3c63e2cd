/** On phones the fonts are part of the application. */
export {}
