/** Only browsers have a global style sheet. */
export {}
