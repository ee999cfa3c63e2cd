/*
 * Supplies the French wording for the onboarding steps, the discovery prompt and the requests for
 * an opinion. It is plain data, and the English object is imported as a type alone, so it gives
 * the shape to check against and adds no run-time dependency.
 */
import type {onboardingTexts as english} from '#/i18n/texts/en/onboarding'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Names in double braces are filled in from outside and must stay untranslated: with currentStep 2
 * and totalSteps 5, progress reads 'Etape 2 sur 5'. continue and finish share a word but remain
 * separate keys, so either can be reworded alone.
 */
export const onboardingTexts: Translated<typeof english> = {
  onboarding: {
    continue: 'Continuer',
    finish: 'Continuer',
    skip: 'Passer',
    progress: 'Etape {{currentStep}} sur {{totalSteps}}',
    PlatformBrandproductSelection: {title: 'Choisissez votre titre'},
    PlatformRegionSelection: {title: 'Choisissez votre région', description: ''},
    PlatformNotificationSettings: {title: 'Choisissez vos notifications'},
    PlatformPreferredThemeSettings: {title: 'Choisissez le thème'},
    PlatformNotificationOsSettings: {title: 'Activez les notifications'},
  },
  discovery: {setup: 'Configurer', skip: 'Passer'},
  feedbackService: {
    ask: {title: 'Votre avis compte pour nous', message: 'Appréciez-vous cette application ?', yes: 'Oui', no: 'Pas vraiment'},
    askRateApp: {
      title: 'Merci !',
      message: "Evaluez-nous dans l'App Store",
      yes: 'Evaluer',
      no: 'Non merci',
      later: 'Me le rappeler plus tard',
    },
    askFeedback: {
      title: 'Nous sommes désolés que vous ne soyez pas satisfait',
      message: 'Dites-nous ce que nous pouvons améliorer',
      yes: 'Donner mon avis',
      no: 'Non merci',
      later: 'Me le rappeler plus tard',
    },
    emailPrompt: 'Ecrivez votre avis ici :',
  },
}
