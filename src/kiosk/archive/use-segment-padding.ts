import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {hasTabNavigator} from '#/core/navigation/modules'
import {useTokens} from '#/ui/theme/theme-context'

/** What the system's own bar takes where no tab bar stands between. */
export function useBottomInset() {
  const {bottom} = useSafeAreaInsets()
  return hasTabNavigator ? 0 : bottom
}

/** The room around a segment, of which each of its rows may be the first, the last, or both. */
export function useSegmentPadding({isFirst, isLast}: {isFirst: boolean; isLast: boolean}) {
  const {SizeArchiveListPaddingTop: top} = useTokens()
  const bottom = useBottomInset()
  return {paddingTop: isFirst ? top : 0, paddingBottom: isLast ? bottom : 0}
}
