import {checkConsent} from '#/analytics/engines/consent'
import type {AnalyticsEngine} from '#/analytics/engines/engine'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import type {TagManagerEvents} from '#/core/config/groups/analytics'
import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AnalyticsLogger} from '#/core/logging/typed-loggers'
import {tagManager} from '#/platform/tag-manager'

import {setAppliedJentisDebugSession} from './applied-session'
import {passConsents} from './pass-consents'
import {getSdkConfig} from './sdk-config'

/**
 * Sends the configured events to the tag manager, which passes them on to other vendors, together with the user's consent for
 * each vendor.
 */
export function createAnalyticsEngineJentis({consentMap, mapEvent}: TagManagerEvents): AnalyticsEngine {
  let isActive = false
  let hasLoggedMissingContainer = false
  let lastInitialisation = Promise.resolve()

  async function start() {
    if (!(await checkConsent(EAnalyticsVendorKey.JENTIS, 'Jentis'))) {
      isActive = false
      return
    }
    const sdkConfig = getSdkConfig()
    if (!sdkConfig) {
      if (!hasLoggedMissingContainer) FileLog.info('Jentis: no container configured, engine stays inactive')
      hasLoggedMissingContainer = true
      return
    }
    if (!tagManager.isConfigured()) {
      await tagManager.configure({...sdkConfig})
      const {version, debugCode} = sdkConfig
      setAppliedJentisDebugSession(version && debugCode ? {version, debugCode} : undefined)
    }
    await passConsents(consentMap)
    isActive = true
  }

  const initialise = () =>
    start().catch(error => {
      isActive = false
      AnalyticsLogger.warn({
        action: 'UNEXPECTED_ERROR',
        error: errorToLogEntry(error, {message: 'Unable to initialise Jentis'}),
      })
    })

  return {
    analyticsVendorKey: EAnalyticsVendorKey.JENTIS,
    /** Calls run one after the other, so that an earlier consent can't overwrite a later one. */
    initialize: () => (lastInitialisation = lastInitialisation.then(initialise)),
    onOpenSessionSuccess: () => undefined,
    getAnalyticsUserId: () => undefined,
    onLoginSuccess: () => undefined,
    onLogout: () => undefined,
    receivedEvent(event, state, parameters) {
      const record = isActive && mapEvent(event, state, parameters)
      if (!record) return
      tagManager.track(record).catch(error => {
        AnalyticsLogger.warn({
          action: event,
          error: errorToLogEntry(error, {message: 'Unable to send event to Jentis', debug: {track: record.track}}),
        })
      })
    },
  }
}
