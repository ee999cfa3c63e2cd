/** Announces a text to screen readers after the current announcement. For changes that are not visible on the screen. */
export type Announce = (text: string) => void
