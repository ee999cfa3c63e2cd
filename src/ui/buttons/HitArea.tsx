/** Phones widen a control by its `hitSlop`; the browser needs something to hit. */
export function HitArea(_: {reach: number}) {
  return null
}
