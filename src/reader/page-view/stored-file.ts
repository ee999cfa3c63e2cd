/** Paths of stored files come with and without their scheme. */
export const toFileUri = (path: string) => (path.startsWith('file://') ? path : `file://${path}`)
