import type {GetPreferredLocales} from './locales.types'

export const getPreferredLocales: GetPreferredLocales = () => [{languageTag: 'en-GB'}]
