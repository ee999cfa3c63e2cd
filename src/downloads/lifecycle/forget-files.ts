import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {Store} from '#/core/store/store'
import {deleteCardsForPublication, deleteContentForPublication, deletePagesForPublication} from '#/downloads/actions'

/** Forgets what is known of each file of an edition, not the edition itself. */
export async function forgetFilesOf({publicationId}: Pick<PublicationIdentifier, 'publicationId'>) {
  await Store.dispatch(deletePagesForPublication(publicationId))
  await Store.dispatch(deleteContentForPublication(publicationId))
  await Store.dispatch(deleteCardsForPublication(publicationId))
}
