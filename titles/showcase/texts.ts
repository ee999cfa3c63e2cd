import {mergeLayers} from '#/core/config/merge'

import {clientEnglishTranslations} from '../quillet/texts'

const additions = {
  folvia: {title: 'Leaflets'},
  // Not "Supplements" as in The Quillet, because the archive of the showcase app has a separate category for supplements.
  archive: {categories: {hors_series: 'Specials'}},
  kiosk: {horsSeries: {title: 'Specials'}},
  onboarding: {
    PlatformReadingFormatSettings: {title: 'How do you like to read?'},
    PlatformFontSizeSettings: {title: 'How large may it be?'},
  },
}

/** Returns the showcase app's own texts in a language other than English. */
const translate = (leaflets: string, format: string, size: string, saved: string, nothingSaved: string) => ({
  folvia: {title: leaflets},
  onboarding: {PlatformReadingFormatSettings: {title: format}, PlatformFontSizeSettings: {title: size}},
  bookmarkCenter: {error: {userNotLoggedInTitle: saved, noArticleFoundTitle: nothingSaved}},
})

export const i18n = {
  en: mergeLayers(clientEnglishTranslations, additions),
  de: translate(
    'Prospekte',
    'Wie lesen Sie gern?',
    'Wie groß darf es sein?',
    'Ihre gespeicherten Artikel',
    'Noch nichts gespeichert',
  ),
  fr: translate(
    'Prospectus',
    'Comment aimez-vous lire ?',
    'Quelle taille de texte ?',
    'Vos articles enregistrés',
    'Rien d’enregistré',
  ),
  it: translate(
    'Volantini',
    'Come preferisci leggere?',
    'Quanto grande vuoi il testo?',
    'I tuoi articoli salvati',
    'Ancora niente di salvato',
  ),
  nl: translate('Folders', 'Hoe leest u graag?', 'Hoe groot mag het zijn?', 'Uw bewaarde artikelen', 'Nog niets bewaard'),
}
