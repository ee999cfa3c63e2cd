/*
 * Holds the German texts for reading an edition: page position, navigation buttons, notices shown
 * over a page, and the subject and message used when sharing. Many strings are templates, and the
 * names inside the double braces are the link to the values that callers pass, so they stay
 * untranslated while the words around them may move. The type import ties the key structure to the
 * English group without loading it at run time.
 */
import type {viewerTexts as english} from '#/i18n/texts/en/viewer'
import type {Translated} from '#/i18n/texts/translated'

/**
 * With page 3 of 24, `singlePage` reads "3 von 24"; with pages 4 and 5, `dualPage` reads "4-5 von
 * 24". `interstitials.label` is "Anzeige" in the sense of advertisement, while the same word in
 * the reading settings means display, so the two must not be merged. The `popup` notices differ in
 * scope: a spot, a page, a whole edition, or data still downloading. `contentMarkerE26Error` is an
 * object with title and content, whereas its neighbours are plain strings. Sharing an article adds
 * `{{articleTitle}}`, which the page variant under `pdf` does not use.
 */
export const viewerTexts: Translated<typeof english> = {
  viewer: {
    interstitials: {label: 'Anzeige'},
    nav: {
      title: {
        singlePage: '{{currentPageNumber}} von {{numberOfPages}}',
        dualPage: '{{leftPageNb}}-{{rightPageNb}} von {{numberOfPages}}',
      },
      buttons: {
        back: {label: 'Home', aLabel: 'Zurück zum Kiosk'},
        sections: {label: 'Ressorts', aLabel: 'Übersicht der Ressorts öffnen'},
        editionsclose: {label: 'Schließen', aLabel: 'Navigation in der Ausgabe schließen'},
        playNext: {aLabel: 'Diesen Artikel als Nächstes abspielen'},
        audioplayerclose: {label: 'Vorlesen', aLabel: 'Vorlesen öffnen oder schließen'},
        close: {label: 'Ausgaben', aLabel: 'Ausgabe schließen'},
        albNext: {aLabel: 'Nächster Artikel'},
        albPrev: {aLabel: 'Vorheriger Artikel'},
        albShare: {label: 'Teilen', aLabel: 'Artikel teilen'},
        bookmark: {label: 'Merken', aLabel: 'Lesezeichen für diesen Artikel setzen oder entfernen'},
        replicaShare: {label: 'Teilen', aLabel: 'Artikel teilen'},
      },
      close: 'Schließen',
    },
    header: {logo: {defaultSubtitle: 'Ausgabe', subtitle: '{{publicationTitle}}', date: 'vom {{publicationDate}}'}},
    image: {indicator: '{{currentImage}} von {{totalImage}}', caption: 'Bildunterschrift', close: 'Schließen'},
    popup: {
      noCoordinatesYet: 'Wird noch heruntergeladen',
      noContentForCoordinate: 'Hier lässt sich kein Artikel öffnen',
      noContentForEdition: 'Diese Ausgabe enthält keine Artikel zum Antippen',
      noCoordinatesOnPage: 'Auf dieser Seite lässt sich kein Artikel öffnen',
      noContentMarkerStatus: 'Da ist etwas schiefgelaufen. Bitte versuchen Sie es später erneut.',
      contentMarkerAPITimeOut: 'Ihre letzte Aktion konnte nicht ausgeführt werden. Bitte versuchen Sie es später erneut.',
      contentMarkerNoAuthorization: 'Mit Ihrem derzeitigen Abonnement können Sie keine Artikel speichern.',
      contentMarkerE26Error: {
        title: 'Authentifizierungsfehler',
        content: 'Bitte melden Sie sich erneut an, um diese Funktion zu nutzen.',
      },
      contentMarkerNotLoggedIn:
        'Um Artikel zu speichern, müssen Sie angemeldet sein. Bitte melden Sie sich an und versuchen Sie es erneut.',
      addedToQueue: 'Zur Warteschlange hinzugefügt.',
    },
  },
  sections: {pagePosition: '{{current}} von {{total}}'},
  sharing: {
    title: 'Ein Artikel aus {{clientName}}',
    copied: 'Kopiert. Sie können es überall einfügen.',
    pdf: {
      subject: 'Empfehlung aus {{clientName}}: {{editionDate}}, {{pageCategory}}',
      message: 'Ich empfehle Ihnen diese Seite aus {{clientName}}: {{editionDate}}, {{pageCategory}}',
    },
    article: {
      subject: 'Empfehlung aus {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
      message: 'Ich empfehle Ihnen diesen Artikel aus {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
    },
  },
}
