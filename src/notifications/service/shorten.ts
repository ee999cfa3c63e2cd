/** Enough of a token to tell it from another; whoever has the whole can send to the device. */
export const shorten = (token?: string | null) => token && `${token.slice(0, 6)}…`
