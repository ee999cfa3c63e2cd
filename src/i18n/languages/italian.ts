import {it} from 'date-fns/locale/it'

import type {Language} from '#/i18n/languages/language'
import {italian as texts} from '#/i18n/texts/it/italian'

export const italian: Language = {texts, dates: it}
