/** The keys of an English table with a text each: one too few or too many doesn't compile. */
export type Translated<English> = {
  [Name in keyof English]: English[Name] extends string ? string : Translated<English[Name]>
}
