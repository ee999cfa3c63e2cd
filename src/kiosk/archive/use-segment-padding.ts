import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {hasTabNavigator} from '#/core/navigation/modules'
import {useTokens} from '#/ui/theme/theme-context'

/** Returns the bottom safe-area inset, or 0 if the tab bar already includes it. */
export function useBottomInset() {
  const {bottom} = useSafeAreaInsets()
  return hasTabNavigator ? 0 : bottom
}

/** Returns the padding of a row: only the first and the last row of a segment have any. */
export function useSegmentPadding({isFirst, isLast}: {isFirst: boolean; isLast: boolean}) {
  const {SizeArchiveListPaddingTop: top} = useTokens()
  const bottom = useBottomInset()
  return {paddingTop: isFirst ? top : 0, paddingBottom: isLast ? bottom : 0}
}
