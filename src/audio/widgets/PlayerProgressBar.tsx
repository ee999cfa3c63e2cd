import {View} from 'react-native'

import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import {DualProgressBar} from '#/ui/widgets/DualProgressBar'

interface Props {
  progress: number
  bufferingProgress?: number
}

/** `DualProgressBar` hides the secondary bar when its progress is 1, so the progress is limited to this value. */
const MAX_SECONDARY_PROGRESS = 0.999999

/** Not animated, because the bar would be redrawn 60 times per second. */
export function PlayerProgressBar({progress, bufferingProgress = 0}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  return (
    <View style={styles.container}>
      <DualProgressBar
        primaryProgress={progress}
        secondaryProgress={Math.min(bufferingProgress, MAX_SECONDARY_PROGRESS)}
        primaryColor={tokens.ColorMediaplayerProgressbarPrimary}
        secondaryColor={tokens.ColorMediaplayerProgressbarBuffering}
        backgroundColor={tokens.ColorMediaplayerProgressbarBackground}
      />
    </View>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  container: {
    width: '100%',
    height: tokens.SizeMediaplayerProgressbarHeight,
    borderRadius: tokens.SizeMediaplayerProgressbarBorderRadius,
    overflow: 'hidden',
  },
}))
