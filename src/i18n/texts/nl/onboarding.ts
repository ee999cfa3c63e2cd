/*
 * Supplies the Dutch wording for the first-run steps and for the questions that ask readers for
 * their opinion.
 */
import type {onboardingTexts as english} from '#/i18n/texts/en/onboarding'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Keys such as PlatformRegionSelection are identifiers, not text, and keep their spelling in each
 * language. On step 2 of 5, progress reads "Stap 2 van 5". The askRateApp and askFeedback texts
 * are phrased as replies to a yes and a no to ask; both add a later choice that ask doesn't have.
 */
export const onboardingTexts: Translated<typeof english> = {
  onboarding: {
    continue: 'Doorgaan',
    finish: 'Doorgaan',
    skip: 'Overslaan',
    progress: 'Stap {{currentStep}} van {{totalSteps}}',
    PlatformBrandproductSelection: {title: 'Kies uw titel'},
    PlatformRegionSelection: {title: 'Kies uw regio', description: ''},
    PlatformNotificationSettings: {title: 'Kies uw meldingen'},
    PlatformPreferredThemeSettings: {title: 'Kies een thema'},
    PlatformNotificationOsSettings: {title: 'Meldingen ontvangen'},
  },
  discovery: {setup: 'Set up', skip: 'Skip'},
  feedbackService: {
    ask: {title: 'Uw mening is belangrijk voor ons', message: 'Bent u tevreden over deze app?', yes: 'Ja', no: 'Niet echt'},
    askRateApp: {
      title: 'Fijn om te horen!',
      message: 'Beoordeel ons in de app store',
      yes: 'Nu beoordelen',
      no: 'Nee, bedankt',
      later: 'Herinner mij later',
    },
    askFeedback: {
      title: 'Jammer dat u niet tevreden bent',
      message: 'Vertel ons wat we kunnen verbeteren',
      yes: 'Feedback geven',
      no: 'Nee, bedankt',
      later: 'Herinner mij later',
    },
    emailPrompt: 'Schrijf hier uw feedback:',
  },
}
