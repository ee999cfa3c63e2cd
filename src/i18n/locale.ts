const FALLBACK_LANGUAGE = 'en'

/** Returns the configured language or, without one, the first language of the device. */
export const chooseLocale = (
  configuredLanguage: string | undefined,
  getPreferredLocales: () => readonly {languageTag: string}[],
) => configuredLanguage || getPreferredLocales()[0]?.languageTag || FALLBACK_LANGUAGE

/** Returns the language and its fallbacks. For "de-AT", these are "de-AT", "de" and "en". */
export function getLocaleChain(locale: string): string[] {
  const chain = [locale]
  let endIndex = locale.lastIndexOf('-')
  while (endIndex > 0) {
    chain.push(locale.slice(0, endIndex))
    endIndex = locale.lastIndexOf('-', endIndex - 1)
  }
  return [...new Set([...chain, FALLBACK_LANGUAGE])]
}
