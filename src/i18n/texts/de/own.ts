import type {Translations} from '#/i18n/translations'

/** Keys that don't exist in the English texts. */
export const ownTexts: Translations = {
  bottomMenuBar: {
    menu: {
      firstItem: {title: 'Zeitung'},
      secondItem: {title: 'Neueste'},
      thirdItem: {title: 'Einstellungen'},
    },
  },
  liveNews: {
    webView: {label: 'URL bearbeiten'},
    error: {
      title: 'Entschuldigen Sie, da ist etwas schief gelaufen',
      content: 'Es ist ein Fehler aufgetreten, bitte versuchen Sie es später erneut',
    },
  },
  onboarding: {PlatformFontSizeSettings: {title: 'Schriftgröße anpassen', description: ''}},
  folvia: {title: 'Prospekten'},
}
