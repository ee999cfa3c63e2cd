import {CMPVendor, type EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectLoggedIn, selectSubscriptionReference} from '#/backend/user/user-selectors'
import type {ConsentProperty} from '#/core/config/groups/analytics'
import {Store} from '#/core/store/store'
import {consentPlatform, type ConsentUserData} from '#/platform/consent-platform'

import type {CMPEngine, ConsentData} from './cmp-engine'

type Vendors<Value> = Partial<Record<EAnalyticsVendorKey, Value>>

/**
 * Returns the subscriber number ("pid") of the signed-in user, or undefined if the user isn't signed in. The consent is stored
 * under this number, so that it applies on all of the user's devices.
 */
function getLoggedInPid() {
  const state = Store.getState<WithUserInfo>()
  return (state && selectLoggedIn(state) && selectSubscriptionReference(state)) || undefined
}

export function createCMPEngineSourcepoint(
  property: ConsentProperty,
  vendorIds: Vendors<string>,
  purposes: Vendors<string[]>,
  testProperty?: ConsentProperty,
): CMPEngine {
  let isBuilt = false
  let hasFailed = false
  let storedData: ConsentUserData | undefined
  let usedProperty = property

  const markAsFailed = () => void (hasFailed = true)
  async function readUserData() {
    storedData = await consentPlatform.getUserData()
    return storedData
  }
  const readUserDataOnce = async () => (storedData?.gdpr?.vendorGrants ? storedData : readUserData())

  function createConsentData(): ConsentData | undefined {
    if (!storedData) return undefined
    const {authId} = usedProperty
    return {
      ...storedData,
      ...(authId && {authId}),
      ...(storedData.gdpr && {gdpr: {...storedData.gdpr, consents: {...storedData.gdpr}}}),
    }
  }

  /** Opens a dialog of the consent platform. Calls `onEnd` when the dialog has ended, or `onError` if it fails. */
  function showDialog(openDialog: () => void, onError: () => void, onEnd: () => void) {
    if (!isBuilt) return onError()
    consentPlatform.onError(() => {
      onError()
      markAsFailed()
    })
    consentPlatform.onFinished(() => {
      consentPlatform.onError(markAsFailed)
      readUserData().then(onEnd, onError)
    })
    try {
      openDialog()
    } catch {
      onError()
    }
  }

  return {
    isNoOpCmpEngine: false,
    cmpVendorId: CMPVendor.SOURCEPOINT,
    supportsRecollection: true,

    initialize(environment) {
      if (environment !== 'PROD' && testProperty) usedProperty = testProperty
      const {accountId, propertyId, propertyName, privacyManagerId} = usedProperty
      if (!propertyId || !propertyName || !privacyManagerId) return markAsFailed()
      if (isBuilt) return
      consentPlatform.build(accountId, propertyId, propertyName, {gdpr: {}})
      consentPlatform.onError(markAsFailed)
      isBuilt = true
    },

    startInitialCmpFlow(onError, onSuccess, onFinished) {
      const load = () => consentPlatform.loadMessage({authId: usedProperty.authId ?? getLoggedInPid()})
      showDialog(load, onError, () => {
        onSuccess(createConsentData())
        onFinished()
      })
    },

    showCmp(onError, onClose) {
      const load = () => consentPlatform.loadGDPRPrivacyManager(usedProperty.privacyManagerId)
      showDialog(load, onError, () => onClose(createConsentData()))
    },

    clearAllConsent() {
      storedData = undefined
      consentPlatform.clearLocalData()
    },

    getVendorIdForVendorKey: vendor => vendorIds[vendor],

    async getPermissionForVendor(vendor) {
      const id = vendorIds[vendor]
      if (hasFailed || id === undefined) return {result: false, userData: createConsentData()}
      const needsConsent = id !== ''
      if (!needsConsent) return {result: true, userData: createConsentData()}
      const requiredPurposes = purposes[vendor]
      if (!requiredPurposes) return {result: false}
      const grant = (await readUserDataOnce()).gdpr?.vendorGrants[id]
      const isRefused = requiredPurposes.some(purpose => grant?.purposeGrants[purpose] === false)
      return {result: !isRefused && (grant?.granted ?? false), userData: createConsentData()}
    },

    async getPermissionForCmpVendorId(id) {
      return !hasFailed && ((await readUserDataOnce()).gdpr?.vendorGrants[id]?.granted ?? false)
    },
  }
}
