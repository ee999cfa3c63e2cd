import {parseBrandproductList} from '#/backend/brand-products'
import {getProfileValue} from '#/backend/data-service'
import type {PublicErrorCode} from '#/backend/errors/catalogue'
import {showErrorAlert, TError} from '#/backend/errors/coded-error'
import {closeButton} from '#/backend/errors/error-alerts'
import {checkRegions} from '#/backend/regions'
import {getStoredProfileValue, storeProfileValue} from '#/backend/user/stored-profile-values'
import {EProfileValues} from '#/backend/user/user-enums'
import type {Brandproduct, ProfileValueEntry} from '#/backend/user/user-info-state'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppSetupLogger} from '#/core/logging/typed-loggers'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {buildSettings} from '#/platform/build-settings'

/** Returns the stored list. Fetches it from the backend only if it is missing or empty. */
async function getStoredOrFetchedList(type: EProfileValues, listName: string) {
  const storedList = await getStoredProfileValue(type)
  if (storedList?.length) return storedList
  const fetchedList = await getProfileValue(type)
  void storeProfileValue(type, fetchedList).catch(() => undefined)
  if (!fetchedList.length) throw new Error(`Unable to retrieve ${listName}`)
  return fetchedList
}

/** Returns an empty list if the request fails. Shows an alert, but not again if the call is repeated. */
async function withFailureAlert<Item>(
  list: Promise<Item[]>,
  listName: string,
  code: PublicErrorCode,
  isRepetition: boolean,
): Promise<Item[]> {
  try {
    return await list
  } catch (error) {
    const {BRAND, CLIENT} = buildSettings
    AppSetupLogger.error({
      action: `FAILED_GET_${listName.toUpperCase()}`,
      error: errorToLogEntry(error, {
        message: `Unable to get ${listName}: ${JSON.stringify(error)}`,
        debug: {brand: BRAND, client: CLIENT},
      }),
    })
    if (!isRepetition) showErrorAlert(new TError(code, error), closeButton())
    return []
  }
}

/**
 * Fetches the titles (newspapers) that the user can choose. Screens repeat this call while the list is empty. `isRepetition` is
 * then true, so that only the first failure shows an alert.
 */
export const getBrandproducts = (isRepetition = false): Promise<Brandproduct[]> =>
  withFailureAlert(
    getStoredOrFetchedList(EProfileValues.BRANDPRODUCT, 'brandproducts').then(parseBrandproductList),
    'brandproducts',
    'E17001',
    isRepetition,
  )

/** Fetches the regions that the user can choose. `isRepetition` prevents another alert if a screen repeats this call. */
export const getRegions = (isRepetition = false): Promise<ProfileValueEntry[]> =>
  withFailureAlert(getStoredOrFetchedList(EProfileValues.REGION, 'regions').then(checkRegions), 'regions', 'E10002', isRepetition)

/**
 * Tells the user that their region is no longer available. Closing the alert opens the onboarding, where they select another
 * region.
 */
export const showRegionErrorPopup = () =>
  showErrorAlert(
    new TError('E10001'),
    closeButton(() => navigate(EAppRouteName.ONBOARDING_NAVIGATOR)),
  )
