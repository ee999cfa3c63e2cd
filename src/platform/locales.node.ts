import type {GetPreferredLocales} from './locales.types'

let tags = ['en-GB']

export const setPreferredLocales = (languageTags: string[]) => (tags = languageTags)

export const getPreferredLocales: GetPreferredLocales = () => tags.map(languageTag => ({languageTag}))
