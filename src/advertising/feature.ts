import {provide} from '#/core/extension-points'
import {reportFailure} from '#/core/failures/report-failure'
import {type Feature, globalComponents} from '#/core/feature'
import {setTimeoutPromise} from '#/core/wait'
import {openAdsDebugging} from '#/settings/credits/open-ads-debugging'
import {lazyComponent} from '#/ui/navigation/lazy-component'

import {reportImpressionToProvider} from './interstitials/impressions'

/** Delay before the advertising code is loaded (ms), so that it doesn't slow down the first screen. */
const LOADING_DELAY = 1500

const loadAdvertising = () => import('./Advertising')
const logFailure = (error: unknown) => reportFailure('Failed to load the advertising code', error)

/** If the advertising code can't be loaded, editions are displayed without advertisements. */
const Advertising = lazyComponent(async () => {
  await setTimeoutPromise(LOADING_DELAY)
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
