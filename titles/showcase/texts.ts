import {mergeLayers} from '#/core/config/merge'

import {clientEnglishTranslations} from '../quillet/texts'

const additions = {
  folvia: {title: 'Leaflets'},
  onboarding: {
    PlatformReadingFormatSettings: {title: 'How do you like to read?'},
    PlatformFontSizeSettings: {title: 'How large may it be?'},
  },
}

export const i18n = {en: mergeLayers(clientEnglishTranslations, additions)}
