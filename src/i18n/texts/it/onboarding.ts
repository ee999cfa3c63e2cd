/*
 * Italian wording for the onboarding steps, the discovery prompt and the feedback questions,
 * spread into the top level of the language by italian.ts.
 */
import type {onboardingTexts as english} from '#/i18n/texts/en/onboarding'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The Platform keys identify steps and must stay as they are; just their titles are translated.
 * With 2 and 5, progress reads 'Passo 2 di 5'. After ask, askRateApp addresses a satisfied reader
 * and askFeedback an unsatisfied one, so their tone differs although both share the keys yes, no
 * and later.
 */
export const onboardingTexts: Translated<typeof english> = {
  onboarding: {
    continue: 'Continua',
    finish: 'Continua',
    skip: 'Salta',
    progress: 'Passo {{currentStep}} di {{totalSteps}}',
    PlatformBrandproductSelection: {title: 'Scegli la tua testata'},
    PlatformRegionSelection: {title: 'Scegli la tua regione', description: ''},
    PlatformNotificationSettings: {title: 'Scegli le tue notifiche'},
    PlatformPreferredThemeSettings: {title: 'Scegli il tema'},
    PlatformNotificationOsSettings: {title: 'Attiva le notifiche'},
  },
  discovery: {setup: 'Configura', skip: 'Salta'},
  feedbackService: {
    ask: {title: 'La tua opinione è importante per noi', message: 'Ti piace questa app?', yes: 'Sì', no: 'Non molto'},
    askRateApp: {
      title: 'Ottimo!',
      message: "Valutaci nell'app store",
      yes: 'Valuta ora',
      no: 'No, grazie',
      later: 'Ricordamelo più tardi',
    },
    askFeedback: {
      title: 'Ci dispiace che tu non sia soddisfatto',
      message: 'Dicci che cosa possiamo migliorare',
      yes: 'Invia un commento',
      no: 'No, grazie',
      later: 'Ricordamelo più tardi',
    },
    emailPrompt: 'Scrivi qui il tuo commento:',
  },
}
