import {useRoute} from '@react-navigation/native'

import type {AppModuleConfig} from '#/core/config/groups/navigation'
import {isPartOfMore} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {BackToMore} from '#/ui/header/BackToMore'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {FlexViewWithBackground} from '#/ui/layout/wraps'

import {FolviaWebView} from './FolviaWebView'
import {getFolviaConfig} from './leaflet-settings'
import {getFolviaTitle} from './use-folvia-widget'

/** The tab with advertising leaflets. */
export default function FolviaScreen() {
  const {folviaConfig = getFolviaConfig()} = (useRoute().params ?? {}) as Partial<AppModuleConfig>
  return (
    <FlexViewWithBackground>
      <ScreenHeader
        title={folviaConfig ? getFolviaTitle(folviaConfig) : ''}
        left={isPartOfMore(EAppRouteName.FOLVIA) && <BackToMore />}
      />
      <FolviaWebView folviaConfig={folviaConfig} />
      <PlayerSpacer />
    </FlexViewWithBackground>
  )
}
