import type {ReactNode} from 'react'
import {KeyboardAvoidingView, ScrollView, type ScrollViewProps, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {isIos} from '#/core/device/device-info'
import {getAppDimensions, isLandscapeDevice} from '#/core/device/window-info'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useComponentSettings} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

interface Props {
  children: ReactNode
}

/** While the keyboard is open, taps on controls still work, and a tap elsewhere closes the keyboard. */
function KeyboardAwareScrollView({children, ...props}: ScrollViewProps) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  return (
    <KeyboardAvoidingView behavior={isIos() ? undefined : 'padding'} style={styles.fill}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        showsVerticalScrollIndicator={false}
        {...props}
      >
        {children}
        <PlayerSpacer inset={bottom} />
      </ScrollView>
    </KeyboardAvoidingView>
  )
}

export const PhoneLayout = ({children}: Props) => <KeyboardAwareScrollView>{children}</KeyboardAwareScrollView>

/** Minimum width, with enough space for an e-mail address and for the button in the password field. */
const MIN_CARD_WIDTH = 300

/** Renders the form as a card in the center of the screen. */
export function TabletLayout({children}: Props) {
  const styles = useStyles()
  const componentSettings = useComponentSettings()
  const isLandscape = useWindowValue(isLandscapeDevice)
  const width = useWindowValue(() => getAppDimensions().width)
  const height = useWindowValue(() => getAppDimensions().height)
  const [shorterSide, longerSide] = isLandscape ? [height, width] : [width, height]
  const cardSize = {width: Math.max(MIN_CARD_WIDTH, shorterSide / 2), minHeight: longerSide / 3}
  return (
    <KeyboardAwareScrollView style={styles.backdrop} contentContainerStyle={styles.column}>
      {componentSettings.loginScreen.showClientLogoOnTablet && (
        <View style={[styles.logo, {width: cardSize.width}]}>
          <HeaderClientLogoMiddle />
        </View>
      )}
      <View style={[styles.card, cardSize]}>{children}</View>
    </KeyboardAwareScrollView>
  )
}

const useStyles = makeStyles(({tokens}, componentSettings) => ({
  fill: {flex: 1},
  backdrop: {backgroundColor: tokens.ColorAuthBackgroundcolorTablet},
  column: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 50},
  logo: {height: 45, alignItems: 'center', justifyContent: 'center'},
  card: {justifyContent: 'center', backgroundColor: tokens.ColorBackgroundLayer1, ...getShadow(componentSettings.shadows.small)},
}))
