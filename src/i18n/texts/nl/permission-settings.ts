/*
 * Supplies the Dutch wording for notifications, location access, browser permissions, privacy and
 * legal documents. None of the texts takes a placeholder, so they can be shown as they stand. In
 * the combined table the groups sit directly under settings, for example as settings.geolocation.
 */
import type {permissionSettingsTexts as english} from '#/i18n/texts/en/permission-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The location texts follow the state of the permission: permitted explains how to withdraw it and
 * its action leads to the app settings, while denied asks for it and its action shares the
 * location. In alerts, denied means the reader refused, whereas unavailable means the state can't
 * be determined, so the latter advises checking what the device supports. Both alerts have the
 * same four keys and can be rendered alike. The phrase "Naar de app-instellingen" is used in three
 * places and should stay the same in all of them.
 */
export const permissionSettingsTexts: Translated<typeof english> = {
  pushNotification: {
    nav: {title: 'Meldingen'},
    title: 'Meldingen',
    content: {
      toggleAllSubscribedTopics: {
        title: 'Meldingen uitschakelen',
        content: 'Schakel alle meldingen uit. U mist dan alle berichten en updates.',
      },
    },
    globalSettings: {title: 'U moet meldingen inschakelen in de instellingen van uw apparaat.', content: 'Meldingen toestaan'},
  },
  notificationPreference: {
    title: 'Meldingen',
    content: {enable: 'Meldingen', description: 'Schakel meldingen in om op de hoogte te blijven.'},
    permissionsWarning: {
      title: 'U moet meldingen inschakelen in de instellingen van uw apparaat.',
      content: 'Meldingen toestaan',
    },
  },
  geolocation: {
    title: 'Locatie',
    permitted: {
      content:
        'Locatiegegevens geven op bepaalde plaatsen gratis toegang tot de inhoud van de app.\n\nU hebt de app toestemming gegeven om uw locatie te gebruiken.\n\nIn de app-instellingen kunt u deze toestemming intrekken.',
      action: 'Naar de app-instellingen',
    },
    denied: {
      content:
        'Locatiegegevens geven op bepaalde plaatsen gratis toegang tot de inhoud van de app.\n\nGeef toestemming om uw locatie te delen en toegang te krijgen.',
      action: 'Mijn locatie delen',
    },
    alerts: {
      denied: {
        title: 'U hebt de toegang tot uw locatie geweigerd',
        description: 'U kunt dit wijzigen in de app-instellingen van uw apparaat',
        close: 'Sluiten',
        action: 'Naar de app-instellingen',
      },
      unavailable: {
        title: 'De toegang tot uw locatie is niet beschikbaar',
        description:
          'We kunnen uw locatierechten op dit moment niet opvragen. Controleer of uw apparaat het delen van uw locatie ondersteunt.',
        close: 'Sluiten',
        action: 'Naar de app-instellingen',
      },
    },
  },
  browserPermissions: {
    title: 'Instellingen van uw browser',
    content: 'In een browser stelt u toestemmingen in naast het adres van de pagina.',
  },
  privacy: {title: 'Privacybeleid', noInternet: 'U moet verbonden zijn met het internet om het privacybeleid te bekijken'},
  legal: {title: 'Juridisch', noInternet: 'U moet verbonden zijn met het internet om de juridische documenten te bekijken'},
  cmp: {
    title: 'Mijn privacy-instellingen',
    noInternet: 'U moet verbonden zijn met het internet om uw privacy-instellingen te bekijken',
    error: {content: 'Er is een fout opgetreden. Probeer het later opnieuw.', title: 'Fout in de privacy-instellingen'},
  },
}
