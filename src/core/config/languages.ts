export enum ELanguage {
  FRENCH = 'fr',
  ENGLISH = 'en',
  DUTCH = 'nl',
  GERMAN = 'de',
  ITALIAN = 'it',
}
