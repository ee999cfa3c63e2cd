import type {ComponentType} from 'react'

import type {CMPVendor, EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {ConsentUserData} from '#/platform/consent-platform'

/** Consent data for hosted pages: the data of the consent platform, with its `gdpr` part duplicated as `gdpr.consents`. */
export type ConsentData = ConsentUserData & {
  authId?: string
  gdpr?: ConsentUserData['gdpr'] & {consents?: ConsentUserData['gdpr']}
}

interface Permission {
  result: boolean
  userData?: ConsentData
}

/** Interface of a consent platform. */
export interface CMPEngine {
  initialize: (environment: string) => void
  /** Shows the consent dialog if the platform requires it. */
  startInitialCmpFlow: (onError: () => void, onSuccess: (data?: ConsentData) => void, onFinished: () => void) => void
  showCmp: (onError: () => void, onClose: (data?: ConsentData) => void) => void
  clearAllConsent: () => void
  getPermissionForVendor: (vendor: EAnalyticsVendorKey) => Promise<Permission>
  getPermissionForCmpVendorId: (id: string) => Promise<boolean>
  getVendorIdForVendorKey: (vendor: EAnalyticsVendorKey) => string | undefined
  /** True if the app uses no consent platform. */
  isNoOpCmpEngine: boolean
  cmpVendorId: CMPVendor
  /** Whether the platform can check an earlier consent again in the background. */
  supportsRecollection: boolean
  HostComponent?: ComponentType
}
