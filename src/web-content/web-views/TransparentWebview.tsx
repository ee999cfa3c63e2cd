import type {PageViewProps} from '#/platform/web-view/web-view.types'
import {PageView} from '#/platform/web-view/PageView'
import {useIsFocused} from '#/ui/navigation/screen-lifecycle'
import {useMode} from '#/ui/theme/preference-hooks'
import {useTokens} from '#/ui/theme/theme-context'

/** A web view that shows the app's background color until the page has loaded. */
export function TransparentWebview({style, ...props}: PageViewProps) {
  const {ColorBackgroundTransparent: backgroundColor} = useTokens()
  return <PageView colorScheme={useMode()} isCovered={!useIsFocused()} {...props} style={[{backgroundColor}, style]} />
}
