import {provide} from '#/core/extension-points'
import {reportFailure} from '#/core/failures/report-failure'
import {type Feature, globalComponents} from '#/core/feature'
import {setTimeoutPromise} from '#/core/wait'
import {openAdsDebugging} from '#/settings/credits/open-ads-debugging'
import {lazyComponent} from '#/ui/navigation/lazy-component'

import {reportImpressionToProvider} from './interstitials/impressions'

const LOADING_DELAY_MILLIS = 1500

const loadAdvertising = () => import('./Advertising')
const logFailure = (error: unknown) => reportFailure('Failed to load the advertising code', error)

/**
 * The advertising code is loaded late, so that it doesn't slow down the first screen. If it can't be loaded, editions are
 * displayed without advertisements.
 */
const Advertising = lazyComponent(async () => {
  await setTimeoutPromise(LOADING_DELAY_MILLIS)
  return loadAdvertising().catch(error => {
    logFailure(error)
    return {default: () => null}
  })
})

export const advertising: Feature = {
  provides: [
    provide(globalComponents, Advertising),
    provide(reportImpressionToProvider, id => void loadAdvertising().then(({sendImpression}) => sendImpression(id), logFailure)),
    provide(openAdsDebugging, () => void loadAdvertising().then(({openDialog}) => openDialog(), logFailure)),
  ],
}
