import {useRoute} from '@react-navigation/native'

import {isPartOfMore} from '#/core/navigation/modules'
import {navigate} from '#/core/navigation/navigation-service'
import {stackToRouteMap} from '#/core/navigation/stack-routes'
import {EAppRouteName} from '#/core/vocabularies'
import {t} from '#/i18n/translate'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {CenteredWrap, FlexViewWithBackground} from '#/ui/layout/wraps'
import {DefaultText} from '#/ui/text/DefaultText'
import {useTheme} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

/** For a module whose screen this version doesn't have. */
export function MissingScreen() {
  const {name, params} = useRoute()
  const {margins} = useTheme()
  const title = (params as {title?: string} | undefined)?.title ?? name
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={title} left={isPartOfMore(stackToRouteMap[name] ?? name) && <BackToMore />} />
      <CenteredWrap style={{flex: 1, padding: margins.m}}>
        <DefaultText style={{textAlign: 'center'}} text={`${title} isn’t available in this version yet.`} />
      </CenteredWrap>
    </FlexViewWithBackground>
  )
}

const BackToMore = () => (
  <HeaderButton
    back
    label={t('settings.nav.buttons.back.label')}
    aria-label={t('settings.nav.buttons.back.aLabel')}
    onPress={() => navigate(EAppRouteName.MORE)}
  />
)
