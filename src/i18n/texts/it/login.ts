/*
 * Italian wording for the login form, its input errors and the back buttons of the login and
 * launch screens, in the shape of the English texts.
 */
import type {loginTexts as english} from '#/i18n/texts/en/login'
import type {Translated} from '#/i18n/texts/translated'

/**
 * loginWith ends in a space and email starts in lower case so that they join into 'Oppure accedi
 * con il tuo indirizzo email'. noValidation has its own input label and error because that variant
 * accepts a user name too.
 */
export const loginTexts: Translated<typeof english> = {
  login: {
    content: {
      errors: {
        emptyEmail: 'Inserisci il tuo indirizzo email.',
        emptyPassword: 'Inserisci una password.',
        emailFormat: "L'indirizzo email deve contenere @ e non può contenere /# o altri simboli.",
      },
      loginHeaderEmail: "Accedi con l'indirizzo email",
      emailAddress: 'Indirizzo email',
      password: 'Password',
      showPassword: 'Mostra la password',
      forgottenPassword: 'Password dimenticata?',
      loginWith: 'Oppure accedi con il tuo ',
      email: 'indirizzo email',
      login: 'Accedi',
      noValidation: {
        errors: {emptyInput: 'Inserisci il tuo indirizzo email o il nome utente'},
        input: 'Indirizzo email o nome utente',
      },
      signUpLink: 'Registrati ora',
      infoText: '',
    },
    nav: {buttons: {back: {label: 'Indietro', aLabel: 'Torna alla schermata iniziale'}}},
  },
  launch: {nav: {buttons: {back: {label: 'Indietro', aLabel: 'Torna alla schermata precedente'}}}},
  splashScreen: {title: '', description: ''},
}
