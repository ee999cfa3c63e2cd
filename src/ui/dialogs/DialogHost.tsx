/** Phones draw their alerts themselves. */
export function DialogHost() {
  return null
}
