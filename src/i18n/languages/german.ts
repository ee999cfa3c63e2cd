import {de} from 'date-fns/locale/de'

import type {Language} from '#/i18n/languages/language'
import {german as texts} from '#/i18n/texts/de/german'

export const german: Language = {texts, dates: de}
