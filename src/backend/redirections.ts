/** Page types of the backend’s redirector address; also the names of the settings panes that show them. */
export enum REDIRECTIONS {
  CREDITS = 'ContactOrbel',
  PRIVACY = 'Privacy',
  LEGAL = 'Disclaimer',
  FAQS = 'Help',
  CMP = 'Cmp',
  LOGIN = 'Login',
  PASSWORD = 'PasswordForgotten',
  FEEDBACK_FORM = 'FeedbackForm',
  ADDITIONAL_SETTINGS = 'AdditionalSettings',
}
