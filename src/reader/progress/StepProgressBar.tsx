import {StyleSheet, View} from 'react-native'

import {useTheme} from '#/ui/theme/theme-context'

/** One bar for each step. The bars up to the active step are filled. */
export function StepProgressBar({steps, activeStep}: {steps: number; activeStep: number}) {
  const {tokens, margins} = useTheme()
  return (
    <View style={styles.row} aria-hidden>
      {Array.from({length: steps}, (_, index) => (
        <View
          key={index}
          style={{
            flex: 1,
            height: tokens.SizeProgressbarHeight,
            marginHorizontal: margins.xxxs,
            backgroundColor: index <= activeStep ? tokens.ColorProgressbarDefault : tokens.ColorProgressbarBackgroundcolor,
          }}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({row: {flexDirection: 'row', width: '100%'}})
