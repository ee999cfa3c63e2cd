/** Only browsers need an element to enlarge the touch area; phones use `hitSlop`. */
export function HitArea(_: {hitSlop: number}) {
  return null
}
