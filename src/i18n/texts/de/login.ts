import type {loginTexts as english} from '#/i18n/texts/en/login'
import type {Translated} from '#/i18n/texts/translated'

export const loginTexts: Translated<typeof english> = {
  login: {
    content: {
      errors: {
        emptyEmail: 'Bitte geben Sie Ihre E-Mail-Adresse ein.',
        emptyPassword: 'Bitte geben Sie ein Passwort ein.',
        emailFormat: 'Die E-Mail-Adresse muss ein @ enthalten; /# und andere Sonderzeichen sind nicht erlaubt.',
      },
      loginHeaderEmail: 'Mit E-Mail-Adresse anmelden',
      emailAddress: 'E-Mail-Adresse',
      password: 'Passwort',
      showPassword: 'Passwort anzeigen',
      forgottenPassword: 'Passwort vergessen?',
      loginWith: 'Oder melden Sie sich an mit Ihrer ',
      email: 'E-Mail-Adresse',
      login: 'Anmelden',
      noValidation: {
        errors: {emptyInput: 'Bitte geben Sie Ihre E-Mail-Adresse oder Ihren Benutzernamen ein.'},
        input: 'E-Mail-Adresse oder Benutzername',
      },
      signUpLink: 'Jetzt registrieren',
      infoText: '',
    },
    nav: {buttons: {back: {label: 'Zurück', aLabel: 'Zurück zum Startbildschirm'}}},
  },
  launch: {nav: {buttons: {back: {label: 'Zurück', aLabel: 'Zurück zum vorherigen Bildschirm'}}}},
  splashScreen: {title: '', description: ''},
}
