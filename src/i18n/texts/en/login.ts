/**
 * Provides the English texts for the login form, the launch screen and the splash screen.
 * `loginWith` ends in a space because `email` completes it: "Or log in using your email address".
 * The `noValidation` branch brings its own field caption and its own error for empty input, as it
 * also accepts a username and the wording about the email format would not fit there.
 */
export const loginTexts = {
  login: {
    content: {
      errors: {
        emptyEmail: 'Please provide your email address.',
        emptyPassword: 'Please provide a password.',
        emailFormat: 'Email address must contain @ and cannot use /# or other symbols.',
      },
      loginHeaderEmail: 'Log in with email address',
      emailAddress: 'Email address',
      password: 'Password',
      showPassword: 'Show password',
      forgottenPassword: 'Forgotten password?',
      loginWith: 'Or log in using your ',
      email: 'email address',
      login: 'Log in',
      noValidation: {
        errors: {
          emptyInput: 'Please provide your email address or username',
        },
        input: 'Email address or username',
      },
      signUpLink: 'Register now',
      infoText: '',
    },
    nav: {
      buttons: {
        back: {
          label: 'Back',
          aLabel: 'Tap me to go back to the launch screen',
        },
      },
    },
  },
  launch: {
    nav: {
      buttons: {
        back: {
          label: 'Back',
          aLabel: 'Tap me to go back to the previous screen',
        },
      },
    },
  },
  splashScreen: {
    title: '',
    description: '',
  },
}
