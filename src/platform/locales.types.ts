/** Most preferred first. */
export type GetPreferredLocales = () => {languageTag: string}[]
