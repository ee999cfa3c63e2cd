/** All that is left of a filled shape where the browser puts the reader's own colours in place of ours. */
export const unseenEdge = {borderWidth: 1, borderColor: 'transparent'}
