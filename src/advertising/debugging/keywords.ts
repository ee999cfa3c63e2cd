/**
 * Converts the text of the input field to keywords. Spaces and empty keywords are kept, so that exactly the entered text is sent.
 */
export const parseKeywords = (text: string) => (text ? text.split(',') : [])
export const formatKeywords = (keywords: string[]) => keywords.join(',')
