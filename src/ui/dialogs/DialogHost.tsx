/** Only needed in browsers: phones show native alerts. */
export function DialogHost() {
  return null
}
