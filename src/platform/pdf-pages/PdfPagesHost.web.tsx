/** The browser draws in a worker. */
export const PdfPagesHost = () => null
