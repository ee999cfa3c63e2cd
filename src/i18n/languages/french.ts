import {fr} from 'date-fns/locale/fr'

import type {Language} from '#/i18n/languages/language'
import {captionsTexts} from '#/i18n/texts/fr/captions'
import {french as table} from '#/i18n/texts/fr/french'

export const french: Language = {texts: {...table, ...captionsTexts}, dates: fr}
