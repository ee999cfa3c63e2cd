import {EProfileValues} from '#/backend/user/user-words'
import {selectAllPublicationIterator} from '#/catalogue/publication-lists/list-lookups'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {createSeam} from '#/core/seam'

/** Whether the kiosk stays empty, since a step on the way to its lists has failed and none is under way. */
export function selectListsAreMissing({contentPackagePublications, userInfo}: CatalogueState) {
  const steps = [userInfo.session, userInfo[EProfileValues.REGION], contentPackagePublications]
  if (steps.some(({isLoading}) => isLoading) || !steps.some(({error}) => error)) return false
  return selectAllPublicationIterator(contentPackagePublications.dict).next().done === true
}

/** Goes all the way to the lists once more. */
export const fetchMissingLists = createSeam('fetchMissingLists', async () => {})
