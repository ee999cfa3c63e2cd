import {EContentPackageStatus} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectContentPackage} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {Store} from '#/core/store/store'

export const getEditionPage = async (publicationId: string, pageId: string) =>
  (await getPublicationManifest(publicationId))?.getPageByPublicationPageId(pageId)

export function isPreviewPublication({contentPackageId, downloadToken = ''}: PublicationIdentifier) {
  const state = Store.getState<WithPublicationLists>()
  const found = state && contentPackageId ? selectContentPackage(downloadToken, contentPackageId)(state) : undefined
  return found?.publishStatus === EContentPackageStatus.PREVIEW
}
