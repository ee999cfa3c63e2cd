/*
 * Supplies the Italian wording for help, contact, feedback, credits and app information within the
 * settings. Each screen that needs a connection can explain why in its own noInternet text, and a
 * general one sits at the end. That last key is an object here, while notices.ts has a plain
 * string called noInternet; italian.ts places this object under settings, which keeps the two from
 * overwriting each other.
 */
import type {helpSettingsTexts as english} from '#/i18n/texts/en/help-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * unableToSendEmail covers a failure in general, while unableToSendEmailAppNotInstalled names the
 * cause, a Mail app that is not set up; both send the reader to their own mail program. The
 * credits content is a flat list of pairs joined by a shared prefix, such as firebasename with
 * firebaselicense, so a new library needs two keys with the same beginning. The orbel pair has a
 * role in place of a license. Product names stay as they are and just the word for licence is
 * translated. Texts with newspaperName need that value wherever they are shown.
 */
export const helpSettingsTexts: Translated<typeof english> = {
  help: {
    title: 'Aiuto e assistenza',
    content: {
      contactUs: {title: 'Contatti', text: ''},
      readFaq: 'Leggi le domande frequenti online',
      FAQ: {
        title: 'Domande frequenti',
        content: 'Consulta qui le risposte alle domande più frequenti:',
        noInternet: 'Per consultare le domande frequenti devi essere connesso a internet',
      },
      email: 'Segnala un problema',
      contactInformation: {
        callUs: 'Chiamaci',
        email: 'Email',
        errorMessages: {
          error: 'Errore',
          unableToMakePhoneCall: 'Impossibile telefonare con questo dispositivo. Prova a comporre il numero manualmente.',
          unableToSendEmail: "Impossibile inviare l'email. Scrivici direttamente dal tuo programma di posta.",
          unableToSendEmailAppNotInstalled:
            "Impossibile inviare l'email perché l'app Mail non è configurata su questo dispositivo. Scrivici direttamente dal tuo programma di posta.",
        },
      },
    },
  },
  customerFeedbackForm: {noInternet: 'Per aprire il modulo di contatto devi essere connesso a internet'},
  feedback: {
    title: 'Invia un commento',
    content: {
      unhappy: {
        title: 'Insoddisfatto',
        content: "Errori, problemi o idee? Ci piacerebbe sapere come possiamo migliorare l'app di {{newspaperName}}. Scrivici.",
        button: 'Inviaci un commento',
      },
      rate: {ios: "Valuta sull'App Store", android: 'Valuta sul Play Store'},
      happy: {title: 'Soddisfatto', content: "Ti piace l'app di {{newspaperName}}?"},
      email: 'Segnala un problema',
    },
    noInternet: 'Per valutare la nostra app devi essere connesso a internet',
  },
  externalLinks: {title: 'Link esterni'},
  additionalSettings: {noInternet: 'Niente internet'},
  credits: {
    title: 'Riconoscimenti',
    sdk: 'SDK utilizzati',
    font: 'Caratteri utilizzati',
    noInternet: 'Per consultare i riconoscimenti devi essere connesso a internet',
    content: {
      orbelname: 'Orbel Software',
      orbelrole: 'Sviluppatore',
      reactnativename: 'React Native',
      reactnativelicense: 'Licenza MIT',
      reactnativecommunityname: 'React Native community modules',
      reactnativecommunitylicense: 'Licenza MIT',
      reactreduxname: 'React Redux',
      reactreduxlicense: 'Licenza MIT',
      tanstackqueryname: 'TanStack Query',
      tanstackquerylicense: 'Licenza MIT',
      firebasename: 'Firebase',
      firebaselicense: 'Licenza Apache 2.0',
      exponame: 'Expo',
      expolicense: 'Licenza MIT',
      adobename: 'Adobe',
      adobelicense: 'Licenza Apache 2.0',
    },
  },
  about: {
    title: 'Informazioni',
    content: {
      userId: 'ID utente:',
      deviceId: 'UUID:',
      version: 'Numero di versione:',
      appinfo: "Info sull'app",
      platform: 'Versione della piattaforma:',
      preview: 'Anteprima:',
    },
  },
  resumeOnboarding: {
    title: "Scopri l'app",
    content: "Scopri le possibilità dell'app e adattala al tuo modo di leggere",
    callToAction: 'Esplora',
    noInternet: "Per scoprire l'app devi essere connesso a internet",
  },
  noInternet: {title: 'Niente internet'},
}
