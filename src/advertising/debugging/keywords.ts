/** Blanks count, and so does an empty word: what is typed is what is sent. */
export const parseKeywords = (text: string) => (text ? text.split(',') : [])
export const formatKeywords = (keywords: string[]) => keywords.join(',')
