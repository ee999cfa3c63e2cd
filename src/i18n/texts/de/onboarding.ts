/*
 * Supplies the German wording for the onboarding steps, the discovery prompt and the feedback
 * dialogs. The English object arrives through `import type`, so it gives the shape to check
 * against and is not loaded at run time. Callers fill the names in double braces: step 2 of 5
 * reads "Schritt 2 von 5".
 */
import type {onboardingTexts as english} from '#/i18n/texts/en/onboarding'
import type {Translated} from '#/i18n/texts/translated'

/**
 * `own.ts` has an `onboarding` branch too, holding `PlatformFontSizeSettings`. Joining both
 * objects needs a deep merge, because a shallow spread would let one branch replace the other. In
 * `feedbackService`, the wording of `askRateApp` follows a yes to `ask`, and that of `askFeedback`
 * follows a no.
 */
export const onboardingTexts: Translated<typeof english> = {
  onboarding: {
    continue: 'Weiter',
    finish: 'Weiter',
    skip: 'Überspringen',
    progress: 'Schritt {{currentStep}} von {{totalSteps}}',
    PlatformBrandproductSelection: {title: 'Wählen Sie Ihren Titel'},
    PlatformRegionSelection: {title: 'Wählen Sie Ihre Region', description: ''},
    PlatformNotificationSettings: {title: 'Wählen Sie Ihre Mitteilungen'},
    PlatformPreferredThemeSettings: {title: 'Wählen Sie das Design'},
    PlatformNotificationOsSettings: {title: 'Mitteilungen erhalten'},
  },
  discovery: {setup: 'Einrichten', skip: 'Überspringen'},
  feedbackService: {
    ask: {title: 'Ihre Meinung ist uns wichtig', message: 'Gefällt Ihnen diese App?', yes: 'Ja', no: 'Nicht wirklich'},
    askRateApp: {
      title: 'Das freut uns!',
      message: 'Bitte bewerten Sie uns im App-Store',
      yes: 'Jetzt bewerten',
      no: 'Nein, danke',
      later: 'Später erinnern',
    },
    askFeedback: {
      title: 'Es tut uns leid, dass Sie nicht zufrieden sind',
      message: 'Bitte sagen Sie uns, was wir besser machen können',
      yes: 'Feedback senden',
      no: 'Nein, danke',
      later: 'Später erinnern',
    },
    emailPrompt: 'Bitte schreiben Sie Ihr Feedback hierher:',
  },
}
