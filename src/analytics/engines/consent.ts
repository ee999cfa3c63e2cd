import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {FileLog} from '#/core/file-log/file-log'

import {getPermissionForVendor} from './engine-sources'

/**
 * Returns whether the user has consented to a vendor, and logs the result for support staff. If the consent can't be read, it
 * counts as refused.
 */
export async function checkConsent(vendor: EAnalyticsVendorKey, name: string) {
  const isAllowed = await getPermissionForVendor(vendor).catch(() => false)
  FileLog.info(`CMP - ${name}: ${isAllowed ? 'enabled' : 'disabled'}`)
  return isAllowed
}
