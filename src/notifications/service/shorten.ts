/** Shortens a token for the logs. Anyone with the complete token could send notifications to the device. */
export const shorten = (token?: string | null) => token && `${token.slice(0, 6)}…`
