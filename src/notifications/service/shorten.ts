/** Shortens a push token for the logs, because anyone with the complete token could send notifications to the device. */
export const shorten = (token?: string | null) => token && `${token.slice(0, 6)}…`
