/** FlashList needs a patch only in browsers. */
export {}
