import {useRoute} from '@react-navigation/native'

import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {CenteredWrap, FlexViewWithBackground} from '#/ui/layout/wraps'
import {DefaultText} from '#/ui/text/DefaultText'

/** For a module whose screen this version doesn't have. */
export function MissingScreen() {
  const {name, params} = useRoute()
  const title = (params as {title?: string} | undefined)?.title ?? name
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={title} />
      <CenteredWrap style={{flex: 1}}>
        <DefaultText text={`${title} isn’t available in this version yet.`} />
      </CenteredWrap>
    </FlexViewWithBackground>
  )
}
