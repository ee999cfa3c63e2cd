/** Requires the same keys as the English texts, without missing or additional ones. */
export type Translated<English> = {
  [Name in keyof English]: English[Name] extends string ? string : Translated<English[Name]>
}
