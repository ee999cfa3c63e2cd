/** Keeps spaces and empty keywords, so that exactly the entered text is sent. */
export const parseKeywords = (text: string) => (text ? text.split(',') : [])
export const formatKeywords = (keywords: string[]) => keywords.join(',')
