/** Identifies a publication in route parameters, actions, the download state and analytics. */
export interface PublicationIdentifier {
  /** The token of the publication list that contains the publication. */
  downloadToken: string
  /** The id of the issue. */
  contentPackageId: string
  publicationId: string
}

/** Picks the identifier from a larger record. */
export const toPublicationIdentifier = ({
  downloadToken,
  contentPackageId,
  publicationId,
}: PublicationIdentifier): PublicationIdentifier => ({downloadToken, contentPackageId, publicationId})

export const getPublicationIdentifierKey = ({downloadToken, contentPackageId, publicationId}: PublicationIdentifier) =>
  `${downloadToken}_${contentPackageId}_${publicationId}`

export const isSamePublication = (first?: PublicationIdentifier, second?: PublicationIdentifier) =>
  first?.publicationId === second?.publicationId &&
  first?.contentPackageId === second?.contentPackageId &&
  first?.downloadToken === second?.downloadToken

/** Download ids of pages, content items and cards begin with the publication id and a dash. */
export const getIdentifierBeforeDash = (text: string) => text.slice(0, Math.max(0, text.indexOf('-')))
