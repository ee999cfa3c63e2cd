/** Returns the locales in order of preference. */
export type GetPreferredLocales = () => {languageTag: string}[]
