/** The name as a style rule's `font-family` expects it; React Native's own styles take it without quotation marks. */
export const formatFontFamily = (name: string) => `"${name}"`
