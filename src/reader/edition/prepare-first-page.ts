import type {PublicationIdentifier} from '#/catalogue/publication-identity'

/** The image views of phones do their decoding themselves. */
export const prepareFirstPage = async (_id: PublicationIdentifier): Promise<void> => undefined
