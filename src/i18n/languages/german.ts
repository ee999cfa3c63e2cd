import {de} from 'date-fns/locale/de'

import type {Language} from '#/i18n/languages/language'
import {captionsTexts} from '#/i18n/texts/de/captions'
import {german as table} from '#/i18n/texts/de/german'

export const german: Language = {texts: {...table, ...captionsTexts}, dates: de}
