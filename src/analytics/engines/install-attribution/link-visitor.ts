import {checkConsent} from '#/analytics/engines/consent'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {FileLog} from '#/core/file-log/file-log'
import {experiencePlatform} from '#/platform/experience-platform'
import {installAttribution} from '#/platform/install-attribution'

/** Sends the visitor id of the experience platform to the attribution service, if the user has consented to both services. */
export async function linkAdobe() {
  const isAllowed = await checkConsent(EAnalyticsVendorKey.ADOBE, 'Adobe (for linking Adobe to AppsFlyer)')
  if (!isAllowed || !experiencePlatform.isAvailable) return
  try {
    // Visitors only have an id while they are opted in to tracking.
    await experiencePlatform.setPrivacyStatus('optedin')
    const marketingCloudID = await experiencePlatform.getVisitorId()
    if (marketingCloudID) installAttribution.setAdditionalData({marketingCloudID})
  } catch (error) {
    FileLog.error('AppsFlyer | Adobe linking FAILED', undefined, error)
  }
}
