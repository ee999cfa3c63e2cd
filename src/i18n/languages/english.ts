import {enGB} from 'date-fns/locale/en-GB'

import type {Language} from '#/i18n/languages/language'
import {captionsTexts} from '#/i18n/texts/en/captions'
import {english as table} from '#/i18n/texts/en/english'

export const english: Language = {texts: {...table, ...captionsTexts}, dates: enGB}
