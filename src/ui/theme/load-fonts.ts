/** Only needed in browsers: on phones, the fonts are part of the app. */
export {}
