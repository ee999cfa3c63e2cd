import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {config} from '#/core/config/config'
import {device} from '#/platform/device'

/** The title's property in the consent platform. */
export interface ConsentProperty {
  accountId: number
  propertyId?: number
  propertyName: string
  privacyManagerId: string
  authId?: string
}

const byName = {ios: 'quillet.reader', android: 'quillet.reader'}

export const consentProperty: ConsentProperty = {
  accountId: 1000,
  propertyId: 10001,
  propertyName: byName[device.system],
  privacyManagerId: '100001',
}

type ByVendor<Value> = Partial<Record<EAnalyticsVendorKey, Value>>

/** A vendor that isn't listed is refused; one with the empty id is always granted. */
export const vendorIds: ByVendor<string> = {
  [EAnalyticsVendorKey.FIREBASE]: '000000000000000000000001',
  [EAnalyticsVendorKey.FIREBASE_CRASHLYTICS]: '000000000000000000000002',
  [EAnalyticsVendorKey.ADOBE]: '000000000000000000000003',
  [EAnalyticsVendorKey.APPS_FLYER]: '000000000000000000000004',
  ...config.analytics.consentVendorIds,
}

/** Who fills the places between the pages. */
export const adVendorIds = {GAM: '000000000000000000000007', SCOREMEDIA: '000000000000000000000008'}

/** All of these have to be granted to the vendor. */
export const purposes: ByVendor<string[]> = Object.fromEntries(
  Object.keys(vendorIds).map(vendor => [vendor, ['1', '3', '4', '5', '6']]),
)
