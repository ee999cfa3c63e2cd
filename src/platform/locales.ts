import {getLocales} from 'expo-localization'

import type {GetPreferredLocales} from './locales.types'

export const getPreferredLocales: GetPreferredLocales = () => getLocales().map(({languageTag}) => ({languageTag}))
