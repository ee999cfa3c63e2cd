/** Returns a random UUID (version 4). */
export type CreateUuid = () => string
