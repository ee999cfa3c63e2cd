import {useRoute} from '@react-navigation/native'

import {isPartOfMore} from '#/core/navigation/modules'
import {getMainRouteOfTab} from '#/core/navigation/stack-routes'
import {BackToMore} from '#/ui/header/BackToMore'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {CenteredWrap, FlexViewWithBackground} from '#/ui/layout/wraps'
import {DefaultText} from '#/ui/text/DefaultText'
import {useTheme} from '#/ui/theme/theme-context'

/** Placeholder for a tab whose screen doesn't exist in this version of the app. */
export function MissingScreen() {
  const {name, params} = useRoute()
  const {margins} = useTheme()
  const title = (params as {title?: string} | undefined)?.title ?? name
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={title} left={isPartOfMore(getMainRouteOfTab(name)) && <BackToMore />} />
      <CenteredWrap style={{flex: 1, padding: margins.m}}>
        <DefaultText style={{textAlign: 'center'}} text={`${title} isn’t available in this version yet.`} />
      </CenteredWrap>
    </FlexViewWithBackground>
  )
}
