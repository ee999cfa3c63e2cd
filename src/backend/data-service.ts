import {rejectOnChangeOf} from '#/backend/request-scope'
import {parseBrandproductList} from '#/backend/brand-products'
import {ApiManager} from '#/backend/data-client'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {checkRegions} from '#/backend/regions'
import {listOf, record, coerceToText} from '#/core/lenient-schema'
import {SessionManager} from '#/backend/session/session-manager'
import type {ProfileValueEntry} from '#/backend/user/user-info-state'
import {EProfileValues} from '#/backend/user/user-enums'
import {replaceBrandproductInUrl} from '#/core/config/config'
import type {EReadingFormat} from '#/core/config/reading-formats'
import {getDeviceFamily} from '#/core/device/device-info'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'

const DATA_SERVICE = 'Data/DataService.svc'

/** The publication list for a download token, as the backend sends it. */
export interface PublicationListReply {
  contentPackages: Record<string, Record<string, unknown> & {publications?: Record<string, object>}>
}

/** Fetches a list of editions. Each list has its own `downloadToken`. */
export const getPublicationList = (downloadToken: string, isPreview: boolean, userId: number, preferredFormat: EReadingFormat) =>
  ApiManager.post<PublicationListReply>(`${DATA_SERVICE}/GetPublicationList`, {
    DownloadToken: downloadToken,
    Preview: isPreview,
    UserId: userId,
    SessionId: SessionManager.getSessionId(),
    AppVersion: device.appVersion,
    Device: getDeviceFamily(),
    preferredFormat,
  })

const parseEntry = record<ProfileValueEntry>({value: coerceToText, description: coerceToText})
/** Invalid entries are replaced by empty ones, so that the checks below notice them. */
const parseEntries = listOf(entry => parseEntry(entry) ?? ({} as ProfileValueEntry))

/** The list of all newspapers is requested with the publisher's code, not with the code of the selected newspaper. */
function getBaseUrlOfPublisher() {
  try {
    return replaceBrandproductInUrl(getBaseUrl(), buildSettings.CLIENT)
  } catch {
    // The current URL has no place for the code if it was stored by an earlier release without a choice of newspapers.
    return replaceBrandproductInUrl(buildSettings.API_ENDPOINT, buildSettings.CLIENT)
  }
}

export async function getProfileValue(type: EProfileValues): Promise<ProfileValueEntry[]> {
  const baseUrl = type === EProfileValues.BRANDPRODUCT ? getBaseUrlOfPublisher() : getBaseUrl()
  const url = `${baseUrl}${DATA_SERVICE}/GetProfileValues/${type}`
  const fetchEntries = () => ApiManager.getFullUrl(url)
  const entries = parseEntries(await rejectOnChangeOf('newspaper', fetchEntries)) ?? []
  // These checks throw if a single newspaper or region is invalid, because it could be the one that the user selected.
  if (type === EProfileValues.BRANDPRODUCT && entries.length) parseBrandproductList(entries)
  if (type === EProfileValues.REGION) return checkRegions(entries)
  return entries.filter(({value}) => value !== undefined)
}
