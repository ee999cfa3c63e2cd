const FALLBACK_LANGUAGE = 'en'

/** Returns the configured language or, without one, the first language of the device. */
export const chooseLocale = (fixed: string | undefined, getPreferred: () => readonly {languageTag: string}[]) =>
  fixed || getPreferred()[0]?.languageTag || FALLBACK_LANGUAGE

/** Returns the language and its fallbacks. For "de-AT", these are "de-AT", "de" and "en". */
export function localeChain(locale: string): string[] {
  const chain = [locale]
  for (let end = locale.lastIndexOf('-'); end > 0; end = locale.lastIndexOf('-', end - 1)) chain.push(locale.slice(0, end))
  return [...new Set([...chain, FALLBACK_LANGUAGE])]
}
