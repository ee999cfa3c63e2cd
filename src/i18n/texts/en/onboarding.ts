/**
 * Holds the English wording for the onboarding steps, the set-up prompts and the request for
 * feedback, as one nested object of plain strings. Names in double braces are slots for values:
 * with currentStep 2 and totalSteps 5, progress reads "Step 2 of 5". In feedbackService the
 * wording branches: askRateApp answers a yes to ask, askFeedback answers a no. Renaming a slot or
 * key breaks whoever fills or reads it.
 */
export const onboardingTexts = {
  onboarding: {
    continue: 'Continue',
    finish: 'Continue',
    skip: 'Skip',
    progress: 'Step {{currentStep}} of {{totalSteps}}',
    PlatformBrandproductSelection: {
      title: 'Choose your title',
    },
    PlatformRegionSelection: {
      title: 'Choose your region',
      description: '',
    },
    PlatformNotificationSettings: {
      title: 'Set your notification preferences',
    },
    PlatformPreferredThemeSettings: {
      title: 'Choose theme',
    },
    PlatformNotificationOsSettings: {
      title: 'Sign up for notifications',
    },
  },
  discovery: {
    setup: 'Set up',
    skip: 'Skip',
  },
  feedbackService: {
    ask: {
      title: 'Your opinion matters to us',
      message: 'Are you enjoying this app?',
      yes: 'Yes',
      no: 'Not Really',
    },
    askRateApp: {
      title: 'Great!',
      message: 'Please rate us in the app store',
      yes: 'Rate now',
      no: ' No thanks',
      later: 'Remind me later',
    },
    askFeedback: {
      title: 'We’re sorry to hear that you’re not happy',
      message: 'Please tell us how we can improve',
      yes: 'Send feedback',
      no: 'No thanks',
      later: 'Remind me later',
    },
    emailPrompt: 'Please add your feedback here:',
  },
}
