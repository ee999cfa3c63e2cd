const FALLBACK_LANGUAGE = 'en'

/** The fixed language, else the device's first choice. */
export const chooseLocale = (fixed: string | undefined, getPreferred: () => readonly {languageTag: string}[]) =>
  fixed || getPreferred()[0]?.languageTag || FALLBACK_LANGUAGE

/** "de-AT" gives de-AT, de, en. */
export function localeChain(locale: string): string[] {
  const chain = [locale]
  for (let end = locale.lastIndexOf('-'); end > 0; end = locale.lastIndexOf('-', end - 1)) chain.push(locale.slice(0, end))
  return [...new Set([...chain, FALLBACK_LANGUAGE])]
}
