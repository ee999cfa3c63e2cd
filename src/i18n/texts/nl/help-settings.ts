/*
 * Supplies the Dutch wording for help, contact, feedback, credits and the page about the app.
 * Apart from newspaperName in two feedback texts, the entries are fixed strings. The whole object
 * is spread into settings in the combined table, so its keys must not clash with those of the
 * other settings parts.
 */
import type {helpSettingsTexts as english} from '#/i18n/texts/en/help-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The noInternet key has two shapes: inside groups such as feedback or credits it is a sentence,
 * while at the end of this object it is a group with a title. Under errorMessages,
 * unableToSendEmailAppNotInstalled differs from unableToSendEmail by naming the cause, that Mail
 * isn't set up on the device. The credits content is a flat list in which a shared prefix ties
 * entries together, as in exponame and expolicense; add or remove both halves at once, and leave
 * licence names untranslated. In about, labels such as version end in a colon because a value
 * follows them. The unhappy text separates its paragraphs with \r\n\r\n.
 */
export const helpSettingsTexts: Translated<typeof english> = {
  help: {
    title: 'Hulp en ondersteuning',
    content: {
      contactUs: {title: 'Contact', text: ''},
      readFaq: 'Lees de veelgestelde vragen',
      FAQ: {
        title: 'FAQs',
        content: 'Bekijk hier de antwoorden op veelgestelde vragen:',
        noInternet: 'U moet verbonden zijn met het internet om de veelgestelde vragen te bekijken',
      },
      email: 'Een probleem melden',
      contactInformation: {
        callUs: 'Bel ons',
        email: 'E-mail',
        errorMessages: {
          error: 'Error',
          unableToMakePhoneCall: 'Met dit apparaat kunt u niet bellen. Kies het nummer zelf.',
          unableToSendEmail: 'De e-mail kan niet worden verzonden. Schrijf ons rechtstreeks vanuit uw e-mailprogramma.',
          unableToSendEmailAppNotInstalled:
            'De e-mail kan niet worden verzonden omdat Mail op dit apparaat niet is ingesteld. Schrijf ons rechtstreeks vanuit uw e-mailprogramma.',
        },
      },
    },
  },
  customerFeedbackForm: {noInternet: 'U moet verbonden zijn met het internet om het contactformulier te kunnen gebruiken'},
  feedback: {
    title: 'Feedback geven',
    content: {
      unhappy: {
        title: 'Ontevreden',
        content:
          'Fouten, problemen of ideeën?\r\n\r\nWe horen graag hoe we de app van {{newspaperName}} kunnen verbeteren. Neem contact op.',
        button: 'Geef ons feedback',
      },
      rate: {ios: 'Beoordeel in de app store', android: 'Beoordeel in de play store'},
      happy: {title: 'Tevreden', content: 'Bent u tevreden over de app van {{newspaperName}}?'},
      email: 'Een probleem melden',
    },
    noInternet: 'U moet verbonden zijn met het internet om onze app te beoordelen',
  },
  externalLinks: {title: 'Externe links'},
  additionalSettings: {noInternet: 'Geen internet'},
  credits: {
    title: 'Credits',
    sdk: "Gebruikte SDK's",
    font: 'Gebruikte lettertypen',
    noInternet: 'U moet verbonden zijn met het internet om de credits te bekijken',
    content: {
      orbelname: 'Orbel Software',
      orbelrole: 'Ontwikkelaar',
      reactnativename: 'React Native',
      reactnativelicense: 'MIT License',
      reactnativecommunityname: 'React Native community modules',
      reactnativecommunitylicense: 'MIT License',
      reactreduxname: 'React Redux',
      reactreduxlicense: 'MIT License',
      tanstackqueryname: 'TanStack Query',
      tanstackquerylicense: 'MIT License',
      firebasename: 'Firebase',
      firebaselicense: 'Apache License 2.0',
      exponame: 'Expo',
      expolicense: 'MIT License',
      adobename: 'Adobe',
      adobelicense: 'Apache License 2.0',
    },
  },
  about: {
    title: 'Over de app',
    content: {
      userId: 'Gebruikers-ID:',
      deviceId: 'UUID:',
      version: 'Versienummer:',
      appinfo: 'App info',
      platform: 'Platformversie:',
      preview: 'Voorbeeld:',
    },
  },
  resumeOnboarding: {
    title: 'De app ontdekken',
    content: 'Bekijk wat de app kan en stel haar in zoals u het liefst leest',
    callToAction: 'Ontdekken',
    noInternet: 'U moet verbonden zijn met het internet om de app te ontdekken',
  },
  noInternet: {title: 'Geen internet'},
}
