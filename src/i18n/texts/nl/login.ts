/*
 * Supplies the Dutch wording for signing in, including the messages for empty or malformed input.
 */
import type {loginTexts as english} from '#/i18n/texts/en/login'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The loginWith text ends in a space so that email can follow it: "Of log in met uw e-mailadres".
 * That is why email is in lower case while emailAddress, a label of its own, has a capital. The
 * noValidation group also accepts a user name, so its texts don't demand an address.
 */
export const loginTexts: Translated<typeof english> = {
  login: {
    content: {
      errors: {
        emptyEmail: 'Vul uw e-mailadres in.',
        emptyPassword: 'Vul een wachtwoord in.',
        emailFormat: 'Een e-mailadres bevat een @ en mag geen /# of andere symbolen bevatten.',
      },
      loginHeaderEmail: 'Inloggen met e-mailadres',
      emailAddress: 'E-mailadres',
      password: 'Wachtwoord',
      showPassword: 'Wachtwoord tonen',
      forgottenPassword: 'Wachtwoord vergeten?',
      loginWith: 'Of log in met uw ',
      email: 'e-mailadres',
      login: 'Log in',
      noValidation: {errors: {emptyInput: 'Vul uw e-mailadres of gebruikersnaam in'}, input: 'E-mailadres of gebruikersnaam'},
      signUpLink: 'Registreer nu',
      infoText: '',
    },
    nav: {buttons: {back: {label: 'Terug', aLabel: 'Terug naar het startscherm'}}},
  },
  launch: {nav: {buttons: {back: {label: 'Terug', aLabel: 'Terug naar het vorige scherm'}}}},
  splashScreen: {title: '', description: ''},
}
