import type {FolviaConfig} from '#/core/config/groups/kiosk'
import {FlexViewWithBackground} from '#/ui/layout/wraps'

import {FolviaWebView} from './FolviaWebView'

/** Leaflets in the place of a page. */
export default function FolviaLastPage({folviaConfig}: {folviaConfig: FolviaConfig}) {
  return (
    <FlexViewWithBackground>
      <FolviaWebView folviaConfig={folviaConfig} />
    </FlexViewWithBackground>
  )
}
