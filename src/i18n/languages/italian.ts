import {it} from 'date-fns/locale/it'

import type {Language} from '#/i18n/languages/language'
import {captionsTexts} from '#/i18n/texts/it/captions'
import {italian as table} from '#/i18n/texts/it/italian'

export const italian: Language = {texts: {...table, ...captionsTexts}, dates: it}
