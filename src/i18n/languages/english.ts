import {enGB} from 'date-fns/locale/en-GB'

import type {Language} from '#/i18n/languages/language'
import {english as texts} from '#/i18n/texts/en/english'

export const english: Language = {texts, dates: enGB}
