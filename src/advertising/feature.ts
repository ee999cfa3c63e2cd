import {type Feature, hosts} from '#/core/feature'
import {provide} from '#/core/seam'
import {setTimeoutPromise} from '#/core/wait'
import {openAdsDebugging} from '#/settings/credits/open-ads-debugging'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

/** The first screen has the device and the connection for itself. */
const AT_LEISURE = 1500

const Advertising = loadedWhenDrawn(async () => {
  await setTimeoutPromise(AT_LEISURE)
  return import('./Advertising')
})

export const advertising: Feature = {
  provides: [
    provide(hosts, Advertising),
    provide(openAdsDebugging, () => void import('./debugging/open-dialog').then(({openDialog}) => openDialog())),
  ],
}
