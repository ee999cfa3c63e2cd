import {findAdsConfigForProvider, useAdvertisementsStore} from '#/advertising/configuration/advertisements-store'
import type {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {t} from '#/i18n/translate'
import {useTokens} from '#/ui/theme/theme-context'

import type {AdLabelProps} from './AdLabel'

/** Returns the label that marks a provider's advertisements, if the publisher has enabled it. */
export function useInterstitialAdLabel(provider: EAdvertisementsProvider): AdLabelProps | undefined {
  const tokens = useTokens()
  const isLabelEnabled = useAdvertisementsStore(
    ({config}) => findAdsConfigForProvider(config, provider)?.adsConfig?.adLabel === true,
  )
  if (!isLabelEnabled) return undefined
  return {
    labelText: t('viewer.interstitials.label'),
    labelStyle: {
      backgroundColor: tokens.ColorInterstitialsLabelBackgroundcolor,
      color: tokens.ColorInterstitialsLabelText,
      padding: tokens.SizeInterstitialsLabelPadding,
      margin: tokens.SizeInterstitialsLabelMargin,
      borderRadius: tokens.SizeInterstitialsLabelBorderRadius,
    },
  }
}
