import {askConsent} from '#/analytics/engines/consent'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {FileLog} from '#/core/file-log/file-log'
import {experiencePlatform} from '#/platform/experience-platform'
import {installAttribution} from '#/platform/install-attribution'

/** Both services know the visitor by the same id, where the reader allows both. */
export async function linkAdobe() {
  const isAllowed = await askConsent(EAnalyticsVendorKey.ADOBE, 'Adobe (for linking Adobe to AppsFlyer)')
  if (!isAllowed || !experiencePlatform.isAvailable) return
  try {
    // The experience platform's own engine may still be on its way, or missing.
    await experiencePlatform.setPrivacyStatus('optedin')
    const marketingCloudID = await experiencePlatform.getVisitorId()
    if (marketingCloudID) installAttribution.setAdditionalData({marketingCloudID})
  } catch (error) {
    FileLog.error('AppsFlyer | Adobe linking FAILED', undefined, error)
  }
}
