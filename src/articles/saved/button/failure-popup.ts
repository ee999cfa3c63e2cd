import {isBackendProblem} from '#/backend/articles/backend-problem'
import {ContentMarkersError, EContentMarkersErrorType} from '#/backend/articles/marker-failures'

const LOGIN_REQUIRED_CODE = 'E26'

/** Selects the message for a failed bookmark request, or "login" if the user has to sign in again. */
export function chooseFailurePopup(error: unknown) {
  if (error instanceof ContentMarkersError && error.name === EContentMarkersErrorType.TIMEOUT) {
    return 'viewer.popup.contentMarkerAPITimeOut'
  }
  if (isBackendProblem(error) && error.orbelErrorCode === LOGIN_REQUIRED_CODE) return 'login'
  if (isBackendProblem(error) && error.status === 403) return 'viewer.popup.contentMarkerNoAuthorization'
  return 'viewer.popup.noContentMarkerStatus'
}
