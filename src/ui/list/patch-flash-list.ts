/** Only needed in browsers. */
export {}
