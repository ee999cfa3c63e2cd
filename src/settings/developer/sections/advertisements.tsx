/*
 * Offers a button that opens the ad inspector, provided that the configuration includes Google Ad
 * Manager.
 */
import {config} from '#/core/config/config'
import {nativeAds} from '#/platform/native-ads'
import {getText} from '#/settings/developer/texts'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'

/**
 * Without the SDK the result is undefined, and the developer screen then omits the whole section.
 */
export const useAdvertisementDevSettings = (): ListItemSection | undefined =>
  config.optionalSdks.googleAdManager
    ? {
        title: getText('advertisements'),
        items: [
          <ListButton key="inspector" title={getText('gamAdInspector')} onPress={() => void nativeAds.showAdInspector()} />,
        ],
      }
    : undefined
