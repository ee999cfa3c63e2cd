export enum ELanguage {
  FRENCH = 'fr',
  ENGLISH = 'en',
  DUTCH = 'nl',
  GERMAN = 'de',
  ITALIAN = 'it',
}

/**
 * Parses the build setting. Returns '' if the app follows the device's language, and undefined if the setting is invalid or
 * missing.
 */
export const readLanguageSetting = (setting: string): ELanguage | '' | undefined =>
  setting === 'device' ? '' : Object.values(ELanguage).find(language => language === setting)
