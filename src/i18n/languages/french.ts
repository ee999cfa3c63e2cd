import {fr} from 'date-fns/locale/fr'

import type {Language} from '#/i18n/languages/language'
import {french as texts} from '#/i18n/texts/fr/french'

export const french: Language = {texts, dates: fr}
