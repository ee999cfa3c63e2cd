/**
 * Makes screen readers read a text aloud after the current announcement. Use it for changes that aren't visible on the screen.
 */
export type Announce = (text: string) => void
