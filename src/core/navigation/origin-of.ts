/** Scheme and host of an address; nothing for what isn't one. */
export const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined)
