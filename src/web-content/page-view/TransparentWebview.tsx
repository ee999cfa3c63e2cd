import type {PageViewProps} from '#/platform/page-view/page-view.types'
import {PageView} from '#/platform/page-view/PageView'
import {useIsFocused} from '#/ui/navigation/screen-lifecycle'
import {useMode} from '#/ui/theme/preference-hooks'
import {useTokens} from '#/ui/theme/theme-context'

/** Shows the app's background until the page has loaded its own. */
export function TransparentWebview({style, ...props}: PageViewProps) {
  const {ColorBackgroundTransparent: backgroundColor} = useTokens()
  return <PageView colorScheme={useMode()} isCovered={!useIsFocused()} {...props} style={[{backgroundColor}, style]} />
}
