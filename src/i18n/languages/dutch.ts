import {nl} from 'date-fns/locale/nl'

import type {Language} from '#/i18n/languages/language'
import {dutch as texts} from '#/i18n/texts/nl/dutch'

export const dutch: Language = {texts, dates: nl}
