/** Nor is this answer kept: the files of an edition would take their room twice. */
export const askAnew = (): RequestInit => ({cache: 'no-store'})
