import {View} from 'react-native'

import {logoName} from '#/card-lists/card-list-config'
import {isTablet} from '#/core/device/device-info'
import {t} from '#/i18n/translate'
import {CardlistsLogo, ClientLogo} from '#/ui/icons/logos'
import {makeStyles} from '#/ui/theme/make-styles'
import {getHeaderLogoHeight} from '#/ui/widgets/header-logo-height'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

function Logo({routeName, leftAligned}: {routeName?: string; leftAligned?: boolean}) {
  const name = logoName(routeName)
  return name ? <CardlistsLogo logoName={name} leftAligned={leftAligned} /> : <ClientLogo leftAligned={leftAligned} />
}

export function CardlistHeaderLogoMiddle({routeName}: {routeName?: string}) {
  return (
    <View style={{width: isTablet() ? 200 : 150, height: getHeaderLogoHeight()}}>
      <Logo routeName={routeName} />
    </View>
  )
}

export function CardlistHeaderLogoLeft({routeName}: {routeName?: string}) {
  return (
    <View style={[useStyles().left, {height: getHeaderLogoHeight()}]}>
      <Logo routeName={routeName} leftAligned />
    </View>
  )
}

export const CardListsBackButton = ({label, onPress}: {label?: string; onPress: () => void}) => (
  <HeaderButton
    back
    label={label ?? t('cardlists.nav.buttons.back.label')}
    aria-label={t('cardlists.nav.buttons.back.aLabel')}
    onPress={onPress}
  />
)

const useStyles = makeStyles(({margins}) => ({left: {width: '100%', paddingLeft: margins.m}}))
