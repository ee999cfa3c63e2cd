import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {hasTabNavigator} from '#/core/navigation/modules'
import {useTokens} from '#/ui/theme/theme-context'

/** The height of the system's navigation bar, if there is no tab bar above it. */
export function useBottomInset() {
  const {bottom} = useSafeAreaInsets()
  return hasTabNavigator ? 0 : bottom
}

/** The padding above the first and below the last row of a segment. */
export function useSegmentPadding({isFirst, isLast}: {isFirst: boolean; isLast: boolean}) {
  const {SizeArchiveListPaddingTop: top} = useTokens()
  const bottom = useBottomInset()
  return {paddingTop: isFirst ? top : 0, paddingBottom: isLast ? bottom : 0}
}
