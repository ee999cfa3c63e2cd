import {CMPVendor, type EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectLoggedIn, selectSubscriptionReference} from '#/backend/user/user-selectors'
import type {ConsentProperty} from '#/core/config/groups/analytics'
import {Store} from '#/core/store/store'
import {consentPlatform, type ConsentUserData} from '#/platform/consent-platform'

import type {CMPEngine, ConsentData} from './cmp-engine'

type Vendors<Value> = Partial<Record<EAnalyticsVendorKey, Value>>

/**
 * Returns the subscriber number of the signed-in user, or undefined if the user isn't signed in. The consent is stored under this
 * number, so that it applies on all of the user's devices.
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
  let held: ConsentUserData | undefined
  let used = property

  const fail = () => void (hasFailed = true)
  const read = async () => (held = await consentPlatform.getUserData())
  const readOnce = async () => (held?.gdpr?.vendorGrants ? held : read())

  function copy(): ConsentData | undefined {
    if (!held) return undefined
    const {authId} = used
    return {...held, ...(authId && {authId}), ...(held.gdpr && {gdpr: {...held.gdpr, consents: {...held.gdpr}}})}
  }

  /** Opens a dialog of the consent platform. Calls `onEnd` when the dialog has ended, or `onError` if it fails. */
  function converse(start: () => void, onError: () => void, onEnd: () => void) {
    if (!isBuilt) return onError()
    consentPlatform.onError(() => {
      onError()
      fail()
    })
    consentPlatform.onFinished(() => {
      consentPlatform.onError(fail)
      read().then(onEnd, onError)
    })
    try {
      start()
    } catch {
      onError()
    }
  }

  return {
    isNoOpCmpEngine: false,
    cmpVendorId: CMPVendor.SOURCEPOINT,
    supportsRecollection: true,

    initialize(environment) {
      if (environment !== 'PROD' && testProperty) used = testProperty
      const {accountId, propertyId, propertyName, privacyManagerId} = used
      if (!propertyId || !propertyName || !privacyManagerId) return fail()
      if (isBuilt) return
      consentPlatform.build(accountId, propertyId, propertyName, {gdpr: {}})
      consentPlatform.onError(fail)
      isBuilt = true
    },

    startInitialCmpFlow(onError, onSuccess, onFinished) {
      const load = () => consentPlatform.loadMessage({authId: used.authId ?? getLoggedInPid()})
      converse(load, onError, () => {
        onSuccess(copy())
        onFinished()
      })
    },

    showCmp(onError, onClose) {
      const load = () => consentPlatform.loadGDPRPrivacyManager(used.privacyManagerId)
      converse(load, onError, () => onClose(copy()))
    },

    clearAllConsent() {
      held = undefined
      consentPlatform.clearLocalData()
    },

    getVendorIdForVendorKey: vendor => vendorIds[vendor],

    async getPermissionForVendor(vendor) {
      const id = vendorIds[vendor]
      if (hasFailed || id === undefined) return {result: false, userData: copy()}
      if (id === '') return {result: true, userData: copy()}
      const needed = purposes[vendor]
      if (!needed) return {result: false}
      const grant = (await readOnce()).gdpr?.vendorGrants[id]
      const isRefused = needed.some(purpose => grant?.purposeGrants[purpose] === false)
      return {result: !isRefused && (grant?.granted ?? false), userData: copy()}
    },

    async getPermissionForCmpVendorId(id) {
      return !hasFailed && ((await readOnce()).gdpr?.vendorGrants[id]?.granted ?? false)
    },
  }
}
