/*
 * Supplies the Italian wording for the notification, location, browser permission, privacy and
 * legal settings. The object is plain data, built once when the module is first imported. Both
 * imports are type-only and vanish at build time, so the English table guides the compiler without
 * being loaded through this module.
 */
import type {permissionSettingsTexts as english} from '#/i18n/texts/en/permission-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The denied key occurs twice under geolocation: geolocation.denied asks the reader to share the
 * location, while alerts.denied tells them that access was refused and can be changed on the
 * device, so the full path matters. The \n\n sequences split the location texts into paragraphs,
 * three for permitted and two for denied. The request to turn on notifications in the device
 * settings is worded identically in globalSettings and permissionsWarning; edit both to keep them
 * in step. The reader is addressed as tu throughout.
 */
export const permissionSettingsTexts: Translated<typeof english> = {
  pushNotification: {
    nav: {title: 'Notifiche'},
    title: 'Notifiche',
    content: {
      toggleAllSubscribedTopics: {
        title: 'Disattiva le notifiche',
        content: 'Disattiva tutte le notifiche. In questo modo perderai tutti gli avvisi e gli aggiornamenti.',
      },
    },
    globalSettings: {title: 'Devi attivare le notifiche nelle impostazioni del dispositivo.', content: 'Consenti le notifiche'},
  },
  notificationPreference: {
    title: 'Notifiche',
    content: {enable: 'Notifiche', description: 'Attiva le notifiche per restare informato.'},
    permissionsWarning: {
      title: 'Devi attivare le notifiche nelle impostazioni del dispositivo.',
      content: 'Consenti le notifiche',
    },
  },
  geolocation: {
    title: 'Geolocalizzazione',
    permitted: {
      content:
        "I dati di geolocalizzazione danno accesso ai contenuti dell'app nei luoghi che li offrono gratuitamente.\n\nHai autorizzato l'app a usare i tuoi dati di geolocalizzazione.\n\nPer revocare l'autorizzazione, apri le impostazioni dell'app.",
      action: "Vai alle impostazioni dell'app",
    },
    denied: {
      content:
        "I dati di geolocalizzazione danno accesso ai contenuti dell'app nei luoghi che li offrono gratuitamente.\n\nPer accedere, acconsenti a condividere i tuoi dati di geolocalizzazione.",
      action: 'Condividi la mia posizione',
    },
    alerts: {
      denied: {
        title: "Hai negato l'accesso alla posizione",
        description: "Puoi cambiarlo nelle impostazioni dell'applicazione sul tuo dispositivo",
        close: 'Chiudi',
        action: "Vai alle impostazioni dell'app",
      },
      unavailable: {
        title: "L'accesso alla posizione non è disponibile",
        description:
          'Al momento non è possibile conoscere le autorizzazioni per la posizione. Verifica che il dispositivo supporti la condivisione della posizione.',
        close: 'Chiudi',
        action: "Vai alle impostazioni dell'app",
      },
    },
  },
  browserPermissions: {
    title: 'Impostazioni del browser',
    content: "In un browser le autorizzazioni si impostano accanto all'indirizzo della pagina.",
  },
  privacy: {
    title: 'Privacy',
    noInternet: "Per consultare l'informativa sulla privacy devi essere connesso a internet",
  },
  legal: {title: 'Note legali', noInternet: 'Per consultare i documenti legali devi essere connesso a internet'},
  cmp: {
    title: 'Le mie impostazioni sulla privacy',
    noInternet: 'Per consultare le impostazioni sulla privacy devi essere connesso a internet',
    error: {content: 'Si è verificato un errore. Riprova più tardi.', title: 'Errore nelle impostazioni sulla privacy'},
  },
}
