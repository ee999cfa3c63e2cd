import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {ClientLogo} from '#/ui/icons/logos'

import {getHeaderLogoHeight} from './header-logo-height'

const WIDTH = isTablet() ? 200 : 150

/** The newspaper's logo in the middle of a header. */
export function HeaderClientLogoMiddle({small}: {small?: boolean}) {
  return (
    <View style={{width: WIDTH, height: getHeaderLogoHeight(small), alignItems: 'center', justifyContent: 'center'}}>
      <ClientLogo />
    </View>
  )
}
