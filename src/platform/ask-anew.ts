/**
 * The server answers, not what was kept of an earlier answer: a storage may give the next version of a file the address of the
 * one before. Phones heed only the header.
 */
export const askAnew = (headers?: Record<string, string>): RequestInit => ({headers: {...headers, 'Cache-Control': 'no-cache'}})
