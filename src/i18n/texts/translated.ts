/**
 * English keys that a language has no text for; a name stands for all below it. Where the build fixes the language, the
 * place shows the key itself, else the English text.
 */
interface Gaps {
  de:
    | 'archive.categories.magazines'
    | 'discovery'
    | 'errors.titles.T00'
    | 'errors.titles.T05'
    | 'errors.messages.M000'
    | 'viewer.nav.buttons.audioplayerclose'
  fr:
    | 'archive.categories.magazines'
    | 'discovery'
    | 'settings.pushNotification'
    | 'viewer.nav.buttons.albNext'
    | 'viewer.nav.buttons.albPrev'
    | 'viewer.nav.buttons.audioplayerclose'
  nl: 'errors.messages.M041' | 'errors.messages.M042' | 'modals.mediaPlayer.defaultError'
  it: never
}

type Language = keyof Gaps

/** The keys of an English table with a text each, but for the language's gaps. No other key compiles. */
export type TextsIn<Code extends Language, English> = Translated<English, Gaps[Code]>

/** The same for a table that stands below `settings`. */
export type SettingsIn<Code extends Language, English> = Translated<English, Below<'settings', Gaps[Code]>>

type Translated<English, Gap extends string> = {
  [Name in keyof English as Name extends Gap ? never : Name]: English[Name] extends string
    ? string
    : Translated<English[Name], Below<Name & string, Gap>>
}

type Below<Name extends string, Key extends string> = Key extends `${Name}.${infer Rest}` ? Rest : never
