/** The type of a translation: it must have exactly the same keys as the English texts. */
export type Translated<English> = {
  [Name in keyof English]: English[Name] extends string ? string : Translated<English[Name]>
}
