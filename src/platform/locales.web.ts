import type {GetPreferredLocales} from './locales.types'

export const getPreferredLocales: GetPreferredLocales = () => navigator.languages.map(languageTag => ({languageTag}))
