import type {ComponentType} from 'react'

import type {CMPVendor, EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {ConsentUserData} from '#/platform/consent-platform'

/** Consent data in the format that the publisher's web pages expect: `gdpr.consents` is a copy of the other data in `gdpr`. */
export type ConsentData = ConsentUserData & {
  authId?: string
  gdpr?: ConsentUserData['gdpr'] & {consents?: ConsentUserData['gdpr']}
}

interface Permission {
  result: boolean
  userData?: ConsentData
}

/** An adapter for a consent platform (CMP), which displays the consent dialog and stores the answers. */
export interface CMPEngine {
  initialize: (environment: string) => void
  /** Displays the consent dialog if the consent platform needs an answer from the user. */
  startInitialCmpFlow: (onError: () => void, onSuccess: (data?: ConsentData) => void, onFinished: () => void) => void
  showCmp: (onError: () => void, onClose: (data?: ConsentData) => void) => void
  clearAllConsent: () => void
  getPermissionForVendor: (vendor: EAnalyticsVendorKey) => Promise<Permission>
  getPermissionForCmpVendorId: (id: string) => Promise<boolean>
  getVendorIdForVendorKey: (vendor: EAnalyticsVendorKey) => string | undefined
  /** True if the app has no consent platform. */
  isNoOpCmpEngine: boolean
  cmpVendorId: CMPVendor
  /** Whether the platform can check in the background if the user's earlier consent is still valid. */
  supportsRecollection: boolean
  HostComponent?: ComponentType
}
