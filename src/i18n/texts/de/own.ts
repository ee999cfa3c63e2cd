import type {Translations} from '#/i18n/translations'

/** German texts without an English counterpart. */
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
