/*
 * Supplies the French wording for the login form, the way back from the launch screen and the
 * splash screen, typed from the English object.
 */
import type {loginTexts as english} from '#/i18n/texts/en/login'
import type {Translated} from '#/i18n/texts/translated'

/**
 * loginWith ends in a space on purpose: the text of email follows on from it, giving "Ou
 * connectez-vous avec votre adresse e-mail". The noValidation group has its own input label and
 * empty-input error, as there a user name is accepted as well as an e-mail address.
 */
export const loginTexts: Translated<typeof english> = {
  login: {
    content: {
      errors: {
        emptyEmail: 'Veuillez saisir votre adresse e-mail.',
        emptyPassword: 'Veuillez saisir un mot de passe.',
        emailFormat: "L'adresse e-mail doit contenir @ ; /# et les autres symboles ne sont pas admis.",
      },
      loginHeaderEmail: 'Se connecter avec une adresse e-mail',
      emailAddress: 'Adresse e-mail',
      password: 'Mot de passe',
      showPassword: 'Afficher le mot de passe',
      forgottenPassword: 'Mot de passe oublié ?',
      loginWith: 'Ou connectez-vous avec votre ',
      email: 'adresse e-mail',
      login: 'Se connecter',
      noValidation: {
        errors: {emptyInput: "Veuillez saisir votre adresse e-mail ou votre nom d'utilisateur"},
        input: "Adresse e-mail ou nom d'utilisateur",
      },
      signUpLink: "S'inscrire",
      infoText: '',
    },
    nav: {buttons: {back: {label: 'Retour', aLabel: "Retourner à l'écran de démarrage"}}},
  },
  launch: {nav: {buttons: {back: {label: 'Retour', aLabel: "Retourner à l'écran précédent"}}}},
  splashScreen: {title: '', description: ''},
}
