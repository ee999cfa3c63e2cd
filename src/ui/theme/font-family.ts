/** Quotes a font name for `font-family` in CSS. React Native styles take the name without quotes. */
export const formatFontFamily = (name: string) => `"${name}"`
