import {useEffect, useRef} from 'react'
import {useSelector} from 'react-redux'

import {useAdsDebuggingStorageStore} from '#/advertising/debugging/ads-debugging-store'
import {selectRegionCode} from '#/backend/user/user-selectors'
import {reportFailure} from '#/core/failures/report-failure'
import {selectPreferredReadingFormat} from '#/core/settings/reader-settings'

import {clearInterstitialCache} from './remove-interstitials'

/**
 * Clears the loaded advertisements when the region, the reading format or the test keywords change, because the targeting depends
 * on them.
 */
export function useInvalidateInterstitialCacheOnContextChange() {
  const format = useSelector(selectPreferredReadingFormat)
  const region = useSelector(selectRegionCode)
  const keywords = useAdsDebuggingStorageStore(({devCustomTargeting}) => devCustomTargeting.join())
  const context = JSON.stringify([format, region, keywords])
  const lastContext = useRef(context)
  useEffect(() => {
    if (lastContext.current === context) return
    lastContext.current = context
    clearInterstitialCache().catch(error => reportFailure('Failed to clear the cache of advertisements', error))
  }, [context])
}
