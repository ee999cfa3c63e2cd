/**
 * Makes screen readers read a text aloud after the current announcement. Use it for changes that screen readers don't notice by
 * themselves.
 */
export type Announce = (text: string) => void
