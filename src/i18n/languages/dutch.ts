import {nl} from 'date-fns/locale/nl'

import type {Language} from '#/i18n/languages/language'
import {captionsTexts} from '#/i18n/texts/nl/captions'
import {dutch as table} from '#/i18n/texts/nl/dutch'

export const dutch: Language = {texts: {...table, ...captionsTexts}, dates: nl}
