/**
 * Provides the English texts for help, feedback, credits, app details and the discovery entry,
 * which `english.ts` places under `settings`. `noInternet` is a sentence inside several sections,
 * but at the top of this object it is an object with a `title`, so the path decides what a caller
 * gets. `credits.content` is a flat list whose pairs belong together by key prefix, as in
 * `exponame` and `expolicense`. Match the full key, because `reactnative` is also the start of
 * `reactnativecommunityname`. The `\r\n\r\n` in the `unhappy` text leaves a blank line before the
 * invitation.
 */
export const helpSettingsTexts = {
  help: {
    title: 'Help & support',
    content: {
      contactUs: {
        title: 'Contact us',
        text: '',
      },
      readFaq: 'Read our online FAQs',
      FAQ: {
        title: 'FAQs',
        content: 'View answers to our commonly asked questions here:',
        noInternet: 'You need to be connected to the internet to view the frequently asked questions',
      },
      email: 'Report an issue',
      contactInformation: {
        callUs: 'Call us',
        email: 'Email',
        errorMessages: {
          error: 'Error',
          unableToMakePhoneCall: 'Unable to make a phone call on this device. Try dialing this number manually.',
          unableToSendEmail: 'Unable to send an email. Try contacting us directly through your preferred email client.',
          unableToSendEmailAppNotInstalled:
            'Unable to send an email on this device because the Mail app is not configured. Try contacting us directly through your preferred email client.',
        },
      },
    },
  },
  customerFeedbackForm: {
    noInternet: 'You need to be connected to the internet to view the frequently asked questions',
  },
  feedback: {
    title: 'Send feedback',
    content: {
      unhappy: {
        title: 'Unhappy',
        content: "Bugs, problems or ideas?\r\n\r\nWe'd love to know how we can improve {{newspaperName}} app. Get in touch.",
        button: 'Send us feedback',
      },
      rate: {
        ios: 'Rate in the app store',
        android: 'Rate in the play store',
      },
      happy: {
        title: 'Happy',
        content: 'Do you like {{newspaperName}} app?',
      },
      email: 'Report an issue',
    },
    noInternet: 'You need to be connected to the internet to give a rating to our app',
  },
  externalLinks: {
    title: 'External links',
  },
  additionalSettings: {
    noInternet: 'No Internet',
  },
  credits: {
    title: 'Credits',
    sdk: "Used SDK's",
    font: 'Used fonts',
    noInternet: 'You need to be connected to the internet to view the credits',
    content: {
      orbelname: 'Orbel Software',
      orbelrole: 'Developer',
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
    title: 'About',
    content: {
      userId: 'User ID:',
      deviceId: 'UUID:',
      version: 'Version number:',
      appinfo: 'App info',
      platform: 'Platform version:',
      preview: 'Preview:',
    },
  },
  resumeOnboarding: {
    title: 'App Discovery',
    content: 'View the app possibilities and explore the feature you can leverage for a tailored reading experience',
    callToAction: 'Explore',
    noInternet: 'You need to be connected to the internet to view the app discovery',
  },
  noInternet: {
    title: 'No internet',
  },
}
