import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {createExtensionPoint} from '#/core/extension-points'
import {FileLog} from '#/core/file-log/file-log'

/** Returns whether the user has consented to the vendor. Waits until the consent platform is initialised. */
export const getPermissionForVendor = createExtensionPoint(
  'getPermissionForVendor',
  async (_vendor: EAnalyticsVendorKey) => false,
)
/**
 * Like `getPermissionForVendor`, but expects the id that the consent platform uses for the vendor. Needed for vendors that have
 * no analytics engine in the app.
 */
export const getPermissionForCmpVendorId = createExtensionPoint('getPermissionForCmpVendorId', async (_id: string) => false)

/**
 * Returns whether the user has consented to a vendor, and logs the result for support staff. If the consent can't be read, it
 * counts as refused.
 */
export async function checkConsent(vendor: EAnalyticsVendorKey, name: string) {
  const isAllowed = await getPermissionForVendor(vendor).catch(() => false)
  FileLog.info(`CMP - ${name}: ${isAllowed ? 'enabled' : 'disabled'}`)
  return isAllowed
}
