/** What the tests call a picture that can't be fetched. */
export async function prefetchPicture(address: string) {
  if (address.includes('missing')) throw new Error(`No picture at ${address}`)
}
