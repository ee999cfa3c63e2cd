export enum ELanguage {
  FRENCH = 'fr',
  ENGLISH = 'en',
  DUTCH = 'nl',
  GERMAN = 'de',
  ITALIAN = 'it',
}

/** What the build setting says: a language, the device's (empty), or nothing. */
export const readLanguageSetting = (setting: string): ELanguage | '' | undefined =>
  setting === 'device' ? '' : Object.values(ELanguage).find(language => language === setting)
