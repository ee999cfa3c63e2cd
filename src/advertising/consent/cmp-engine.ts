import type {ComponentType} from 'react'

import type {CMPVendor, EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {ConsentUserData} from '#/platform/consent-platform'

/** What hosted pages receive: the platform's data, with a copy of its "gdpr" part within that part. */
export type ConsentData = ConsentUserData & {
  authId?: string
  gdpr?: ConsentUserData['gdpr'] & {consents?: ConsentUserData['gdpr']}
}

interface Permission {
  result: boolean
  userData?: ConsentData
}

/** One consent platform, as the consent manager uses it. */
export interface CMPEngine {
  initialize: (environment: string) => void
  /** May show the consent message. */
  startInitialCmpFlow: (onError: () => void, onSuccess: (data?: ConsentData) => void, onFinished: () => void) => void
  showCmp: (onError: () => void, onClose: (data?: ConsentData) => void) => void
  clearAllConsent: () => void
  getPermissionForVendor: (vendor: EAnalyticsVendorKey) => Promise<Permission>
  getPermissionForCmpVendorId: (id: string) => Promise<boolean>
  getVendorIdForVendorKey: (vendor: EAnalyticsVendorKey) => string | undefined
  /** Stands for the absence of any platform. */
  isNoOpCmpEngine: boolean
  cmpVendorId: CMPVendor
  /** Asks again in the background where consent was given before. */
  supportsRecollection: boolean
  HostComponent?: ComponentType
}
