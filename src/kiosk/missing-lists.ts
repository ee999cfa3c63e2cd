import {EProfileValues} from '#/backend/user/user-enums'
import {selectAllPublicationIterator} from '#/catalogue/publication-lists/list-lookups'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {createExtensionPoint} from '#/core/extension-points'

/** Returns true if the kiosk has no editions because a request has failed, unless another request is still running. */
export function selectAreListsMissing({contentPackagePublications, userInfo}: CatalogueState) {
  const requests = [userInfo.session, userInfo[EProfileValues.REGION], contentPackagePublications]
  const isAnyLoading = requests.some(({isLoading}) => isLoading)
  const hasAnyFailed = requests.some(({error}) => error)
  if (isAnyLoading || !hasAnyFailed) return false
  const hasPublications = !selectAllPublicationIterator(contentPackagePublications.dict).next().done
  return !hasPublications
}

/** Repeats all requests that are needed to fetch the publication lists. */
export const fetchMissingLists = createExtensionPoint('fetchMissingLists', async () => {})
