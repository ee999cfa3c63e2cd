import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {FileLog} from '#/core/file-log/file-log'

import {getPermissionForVendor} from './engine-sources'

/** Support finds each answer in the log. Without one nobody is allowed anything. */
export async function askConsent(vendor: EAnalyticsVendorKey, name: string) {
  const isAllowed = await getPermissionForVendor(vendor).catch(() => false)
  FileLog.info(`CMP - ${name}: ${isAllowed ? 'enabled' : 'disabled'}`)
  return isAllowed
}
