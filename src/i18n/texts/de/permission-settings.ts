/*
 * Holds the German texts for notifications, location access, browser permissions, privacy, legal
 * notices and consent settings. The constant is plain data whose shape is tied to the English
 * object at compile time, so a caller reaches a text by the same key path in both languages. In
 * `english.ts` the matching English group sits under `settings`, not at the top level.
 */
import type {permissionSettingsTexts as english} from '#/i18n/texts/en/permission-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * `pushNotification.globalSettings` and `notificationPreference.permissionsWarning` carry the same
 * two sentences, so a change of wording belongs in both. Under `geolocation`, `permitted` and
 * `denied` open with the same paragraph on why the location is used, then part: the first explains
 * how to withdraw consent, the second asks for it. The `\n\n` pairs separate paragraphs and have
 * to survive an edit. `alerts` keeps a refusal apart from a state that cannot be determined, since
 * the latter asks the reader to check the device instead of changing a setting.
 */
export const permissionSettingsTexts: Translated<typeof english> = {
  pushNotification: {
    nav: {title: 'Mitteilungen'},
    title: 'Mitteilungen',
    content: {
      toggleAllSubscribedTopics: {
        title: 'Mitteilungen ausschalten',
        content: 'Alle Mitteilungen ausschalten. Sie erhalten dann keine Eilmeldungen und Neuigkeiten mehr.',
      },
    },
    globalSettings: {
      title: 'Bitte schalten Sie Mitteilungen in den Einstellungen Ihres Geräts ein.',
      content: 'Mitteilungen erlauben',
    },
  },
  notificationPreference: {
    title: 'Mitteilungen',
    content: {enable: 'Mitteilungen', description: 'Schalten Sie Mitteilungen ein, um auf dem Laufenden zu bleiben.'},
    permissionsWarning: {
      title: 'Bitte schalten Sie Mitteilungen in den Einstellungen Ihres Geräts ein.',
      content: 'Mitteilungen erlauben',
    },
  },
  geolocation: {
    title: 'Standort',
    permitted: {
      content:
        'Ihr Standort wird verwendet, um Ihnen an ausgewählten Orten freien Zugang zu den Inhalten der App zu geben.\n\nSie haben der App erlaubt, Ihren Standort zu verwenden.\n\nIn den App-Einstellungen können Sie diese Erlaubnis widerrufen.',
      action: 'Zu den App-Einstellungen',
    },
    denied: {
      content:
        'Ihr Standort wird verwendet, um Ihnen an ausgewählten Orten freien Zugang zu den Inhalten der App zu geben.\n\nBitte erlauben Sie der App, Ihren Standort zu verwenden.',
      action: 'Standort freigeben',
    },
    alerts: {
      denied: {
        title: 'Sie haben den Zugriff auf den Standort abgelehnt',
        description: 'Das können Sie in den App-Einstellungen Ihres Geräts ändern.',
        close: 'Schließen',
        action: 'Zu den App-Einstellungen',
      },
      unavailable: {
        title: 'Der Zugriff auf den Standort ist nicht verfügbar',
        description:
          'Der Zugriff auf Ihren Standort lässt sich zurzeit nicht feststellen. Bitte prüfen Sie, ob Ihr Gerät die Standortfreigabe unterstützt.',
        close: 'Schließen',
        action: 'Zu den App-Einstellungen',
      },
    },
  },
  browserPermissions: {
    title: 'Einstellungen Ihres Browsers',
    content: 'Im Browser legen Sie Berechtigungen neben der Adresse der Seite fest.',
  },
  privacy: {
    title: 'Datenschutzerklärung',
    noInternet: 'Um die Datenschutzerklärung zu lesen, müssen Sie mit dem Internet verbunden sein.',
  },
  legal: {title: 'Rechtliches', noInternet: 'Um die rechtlichen Hinweise zu lesen, müssen Sie mit dem Internet verbunden sein.'},
  cmp: {
    title: 'Datenschutz-Einstellungen',
    noInternet: 'Um Ihre Datenschutz-Einstellungen zu sehen, müssen Sie mit dem Internet verbunden sein.',
    error: {
      content: 'Ein Fehler ist aufgetreten. Bitte versuchen Sie es später erneut.',
      title: 'Fehler in den Datenschutz-Einstellungen',
    },
  },
}
