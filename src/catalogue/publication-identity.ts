/** The name of one publication everywhere: route parameters, actions, download state, analytics. */
export interface PublicationIdentifier {
  /** Of the publication list that it came from. */
  downloadToken: string
  /** The issue. */
  contentPackageId: string
  publicationId: string
}

/** Of a record that says more. */
export const toPublicationIdentifier = ({
  downloadToken,
  contentPackageId,
  publicationId,
}: PublicationIdentifier): PublicationIdentifier => ({downloadToken, contentPackageId, publicationId})

export const getPublicationIdentifierKey = ({downloadToken, contentPackageId, publicationId}: PublicationIdentifier) =>
  `${downloadToken}_${contentPackageId}_${publicationId}`

export const isSamePublication = (one?: PublicationIdentifier, other?: PublicationIdentifier) =>
  one?.publicationId === other?.publicationId &&
  one?.contentPackageId === other?.contentPackageId &&
  one?.downloadToken === other?.downloadToken

/** Download ids of pages, content items and cards begin with the publication id and a dash. */
export const getIdentifierBeforeDash = (text: string) => text.slice(0, Math.max(0, text.indexOf('-')))
