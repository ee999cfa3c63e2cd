/*
 * Supplies the French wording for help, feedback, credits, app details and the invitation to
 * explore the app. The object is spread into the settings branch of the French texts, so each
 * top-level key here becomes a direct child of settings and must not repeat a key of another
 * settings group, or the later spread would replace the earlier value whole. Its type comes from
 * the English object, imported for typing alone.
 */
import type {helpSettingsTexts as english} from '#/i18n/texts/en/help-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The shape of noInternet varies: under feedback, credits and others it is a string, but the one
 * at the end is an object with a title, so code reading it must know which it has. The credits
 * list is flat, pairing keys by prefix: exponame goes with expolicense, and a new library needs
 * both halves. Its first pair ends in role instead of license. The rating button has texts for ios
 * and android only. In the unhappy text, \r\n\r\n leaves a blank line between the question and the
 * request. Strings with an apostrophe use double quotes to avoid escaping.
 */
export const helpSettingsTexts: Translated<typeof english> = {
  help: {
    title: 'Aide et assistance',
    content: {
      contactUs: {title: 'Nous contacter', text: ''},
      readFaq: 'Consulter la foire aux questions',
      FAQ: {
        title: 'FAQ',
        content: 'Consultez les réponses aux questions les plus fréquentes :',
        noInternet: 'Vous devez être connecté à Internet pour consulter la foire aux questions.',
      },
      email: 'Signaler un problème',
      contactInformation: {
        callUs: 'Appelez-nous',
        email: 'Email',
        errorMessages: {
          error: 'Erreur',
          unableToMakePhoneCall: 'Impossible de téléphoner avec cet appareil. Composez le numéro vous-même.',
          unableToSendEmail: "Impossible d'envoyer l'e-mail. Ecrivez-nous directement depuis votre messagerie.",
          unableToSendEmailAppNotInstalled:
            "Impossible d'envoyer l'e-mail : l'app Mail n'est pas configurée sur cet appareil. Ecrivez-nous directement depuis votre messagerie.",
        },
      },
    },
  },
  customerFeedbackForm: {noInternet: 'Vous devez être connecté à Internet pour ouvrir le formulaire de contact.'},
  feedback: {
    title: 'Donner son avis',
    content: {
      unhappy: {
        title: 'Mécontent',
        content:
          "Un bug, un problème, une idée ?\r\n\r\nDites-nous comment améliorer l'application {{newspaperName}}. Ecrivez-nous.",
        button: 'Donner mon avis',
      },
      rate: {ios: "Evaluer dans l'App Store", android: 'Evaluer dans le Play Store'},
      happy: {title: 'Content', content: "Aimez-vous l'application {{newspaperName}} ?"},
      email: 'Signaler un problème',
    },
    noInternet: 'Vous devez être connecté à Internet pour évaluer notre application.',
  },
  externalLinks: {title: 'Liens externes'},
  additionalSettings: {noInternet: "Pas d'Internet"},
  credits: {
    title: 'Crédits',
    sdk: 'SDK utilisés',
    font: 'Polices utilisées',
    noInternet: 'Vous devez être connecté à Internet pour consulter les crédits.',
    content: {
      orbelname: 'Orbel Software',
      orbelrole: 'Développeur',
      reactnativename: 'React Native',
      reactnativelicense: 'Licence MIT',
      reactnativecommunityname: 'React Native community modules',
      reactnativecommunitylicense: 'Licence MIT',
      reactreduxname: 'React Redux',
      reactreduxlicense: 'Licence MIT',
      tanstackqueryname: 'TanStack Query',
      tanstackquerylicense: 'Licence MIT',
      firebasename: 'Firebase',
      firebaselicense: 'Licence Apache 2.0',
      exponame: 'Expo',
      expolicense: 'Licence MIT',
      adobename: 'Adobe',
      adobelicense: 'Licence Apache 2.0',
    },
  },
  about: {
    title: 'A propos',
    content: {
      userId: 'Identifiant :',
      deviceId: 'UUID :',
      version: 'Numéro de version :',
      appinfo: "Infos sur l'application",
      platform: 'Version du système :',
      preview: 'Aperçu :',
    },
  },
  resumeOnboarding: {
    title: "Découvrir l'application",
    content: "Découvrez les possibilités de l'application et adaptez-la à votre façon de lire.",
    callToAction: 'Explorer',
    noInternet: "Vous devez être connecté à Internet pour découvrir l'application.",
  },
  noInternet: {title: "Pas d'Internet"},
}
